#pragma once

#include "engine_core/networking/records/shop.h"
#include "sandbox/call.h"

// The packs of sandbox/world/packs.json, and the offers that lead to some of them.
namespace sandbox {

struct Pack {
    int64_t id = 0;
    // Each pack has its own row of `billing_reward`, so that a receipt leads to it even weeks later.
    int64_t mBillingRewardId = 0;
    int64_t category = 0;  // as clients number them
    int64_t subCategory = 0;
    LocalText name;
    LocalText description;
    LocalText appealText;
    // The name and description of all packs that share its picture.
    LocalText groupName;
    LocalText groupDescription;
    int64_t imageNumber = 0;
    int64_t priority = 0;
    int64_t stepGroup = 0;
    int64_t stepNumber = 0;
    int64_t buyLimit = 0;  // 0 for no limit
    int64_t cycle = 0;  // the cycle after which the limit begins anew
    int64_t days = 0;  // the pack is on sale for this number of days, then begins anew; 0 never ends
    int64_t passDays = 0;  // how long the pass lasts that comes with the pack
    std::string detailUrl;
    List<networking::PrizeJsonWrap> prizes;
};
RECORD(Pack, id, mBillingRewardId, category, subCategory, name, description, appealText, groupName, groupDescription,
       imageNumber, priority, stepGroup, stepNumber, buyLimit, cycle, days, passDays, detailUrl, prizes)

// The moments in the game at which offers are made.
enum class Occasion : int64_t { Home = 1, Draw, Victory };

struct Offer {
    int64_t mSaleIntroductionId = 0;
    int64_t packId = 0;
    int64_t occasion = 0;
    int64_t hours = 0;
};
RECORD(Offer, mSaleIntroductionId, packId, occasion, hours)

// The packs that the player can see now. Packs that belong to an offer are among them while it runs.
List<networking::BillingRewardBonusDetail> PacksFor(const Call& call);
int64_t FreePackCount(const Call& call);
// The pack with these ids. Refuses one that isn't on sale, has reached its limit, or follows a step that the player
// hasn't bought.
const Pack& PackOnSale(const Call& call, int64_t packId, int64_t mBillingRewardId);
[[noreturn]] void RefusePack();
const Pack* FindPack(int64_t mBillingRewardId);
void GivePack(Call& call, const Pack& pack);

}  // namespace sandbox
