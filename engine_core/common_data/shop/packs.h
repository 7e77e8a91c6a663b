#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/common_data/shop/purchase_type.h"
#include "engine_core/navigation/page_types.h"
#include "engine_core/networking/records/shop.h"
#include "platform/data/date_time.h"

// What the shop sells for money, and how the player pays for it.
namespace engine_core::common_data {

using Pack = networking::BillingRewardBonusDetail;

// The way to pay that the player has chosen. It holds for the whole shop.
PurchaseType WayToPay();
void SwitchWayToPay();
// Only players who have another way to pay, or have switched before, see the button for it.
bool CanSwitchWayToPay();

struct PackPrice {
    // 0 if the price is in money.
    int64_t pointMId = 0;
    int64_t value = 0;
    // Empty if the pack can't be paid for in this way.
    std::string text = {};
    bool isFree = false;
    bool canPay = false;
};
PackPrice PriceOf(const Pack& pack, PurchaseType way);

struct PackReward {
    RewardData reward;
    // Bought with real money: the law requires the window to say so.
    bool isPaid = false;
    // The player gets it, but can open it only later.
    bool isLocked = false;
    bool isBonus = false;

    std::string Name() const;
};
List<PackReward> RewardsOf(const Pack& pack);

// Why a pack can't be bought. If several reasons hold, the first one in this order is shown.
enum class PackObstacle { None, SoldOut, Banned, MonthLimit, StepBefore };

// A pack as the player sees it now.
struct ShownPack {
    Pack pack;
    PurchaseType way = PurchaseType::Price;
    PackPrice price;
    PackObstacle obstacle = PackObstacle::None;
    // The name of the pack that has to be bought before this one; empty for the first of a series.
    std::string stepBefore;
    // The player hasn't seen the pack yet, or can have it for free.
    bool isNews = false;

    // `DateTime::Max()` without an end.
    DateTime EndAt() const;
};

// Whether the player would see other prices for these packs if he chose another way to pay.
bool CanSwitchWayToPay(const List<ShownPack>& packs);

// Packs that share a picture.
struct PackBanner {
    int64_t imageNumber = 0;
    List<ShownPack> packs = List<ShownPack>::Empty();

    std::string Name() const;
    std::string AppealText() const;
    // When the last of the packs ends.
    DateTime EndAt() const;
    bool IsNews() const;
    // `None` as long as one of the packs can be bought, or only waits for the pack before it.
    PackObstacle Obstacle() const;
};

// The packs that the server has listed, sorted into the shop's tabs.
class PackShelves {
public:
    PackShelves() = default;
    // `keptMIds` are packs that the player has just bought out. They stay where they are until he leaves the page.
    PackShelves(List<Pack> packs, bool isBanned, List<int64_t> keptMIds);

    static ShopTopSheetType ShelfOf(const Pack& pack);
    static bool HasBanners(ShopTopSheetType shelf);
    const Pack* Find(int64_t packMId) const;
    List<ShownPack> PacksOf(ShopTopSheetType shelf) const;
    // The packs for a tab that lists them one by one: those that can't be paid for in the chosen way are missing.
    List<ShownPack> RowsOf(ShopTopSheetType shelf) const;
    List<PackBanner> BannersOf(ShopTopSheetType shelf) const;
    // The packs of one banner.
    List<ShownPack> GroupOf(ShopTopSheetType shelf, int64_t imageNumber) const;
    // Packs that aren't shown any more, since they are sold out or have ended.
    List<int64_t> GoneMIds() const;

private:
    bool IsOnSale(const Pack& pack) const;
    List<Pack> SeriesOf(const Pack& pack) const;
    PurchaseType WayFor(const Pack& pack) const;
    ShownPack Show(const Pack& pack, PurchaseType way, bool checksLimit) const;

    List<Pack> packs = List<Pack>::Empty();
    bool isBanned = false;
    List<int64_t> keptMIds = List<int64_t>::Empty();
};

}  // namespace engine_core::common_data
