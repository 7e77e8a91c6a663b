#pragma once

#include "engine_core/networking/records/shop.h"
#include "sandbox/call.h"

// The packs of sandbox/world/packs.json, and the offers that lead to some of them.
namespace sandbox {

struct Pack {
    int64_t id = 0;
    // Its own row of `billing_reward`: weeks later a receipt still leads here.
    int64_t mBillingRewardId = 0;
    int64_t category = 0;  // as clients number them
    int64_t subCategory = 0;
    LocalText name;
    LocalText description;
    LocalText appealText;
    // Of all that share its picture.
    LocalText groupName;
    LocalText groupDescription;
    int64_t imageNumber = 0;
    int64_t priority = 0;
    int64_t stepGroup = 0;
    int64_t stepNumber = 0;
    int64_t buyLimit = 0;  // 0 for as often as one likes
    int64_t cycle = 0;  // of the limit
    int64_t days = 0;  // on sale for so many days, then anew; 0 never ends
    int64_t passDays = 0;  // a pass lasts so long
    std::string detailUrl;
    List<networking::PrizeJsonWrap> prizes;
};
RECORD(Pack, id, mBillingRewardId, category, subCategory, name, description, appealText, groupName, groupDescription,
       imageNumber, priority, stepGroup, stepNumber, buyLimit, cycle, days, passDays, detailUrl, prizes)

// Of something good that has just happened.
enum class Occasion : int64_t { Home = 1, Draw, Victory };

struct Offer {
    int64_t mSaleIntroductionId = 0;
    int64_t packId = 0;
    int64_t occasion = 0;
    int64_t hours = 0;
};
RECORD(Offer, mSaleIntroductionId, packId, occasion, hours)

// As the player sees it now. Packs that are only for who has an offer are there while it runs.
List<networking::BillingRewardBonusDetail> PacksFor(const Call& call);
int64_t FreePackCount(const Call& call);
// Refuses what is closed, bought out, or comes after a step that he lacks.
const Pack& PackOnSale(const Call& call, int64_t packId, int64_t mBillingRewardId);
[[noreturn]] void RefusePack(const Call& call);
const Pack* FindPack(int64_t mBillingRewardId);
void GivePack(Call& call, const Pack& pack);

}  // namespace sandbox
