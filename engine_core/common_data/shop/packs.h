#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/navigation/page_types.h"
#include "engine_core/networking/records/shop.h"
#include "engine_core/services/purchase_type.h"
#include "platform/data/date_time.h"

// What the shop sells, and for what.
namespace engine_core::common_data {

using Pack = networking::BillingRewardBonusDetail;
using services::PurchaseType;

// How the player pays in the whole shop, until he switches.
PurchaseType WayToPay();
void SwitchWayToPay();
// For those who have something else to pay with, or have paid with it before.
bool CanSwitchWayToPay();

struct PackPrice {
    // Without one it is money.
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
    // Of what money has bought the law wants to know.
    bool isPaid = false;
    // Something that opens for the player later.
    bool isLocked = false;
    bool isBonus = false;

    std::string Name() const;
};
List<PackReward> RewardsOf(const Pack& pack);

// Why a pack can't be bought. The first that is true counts.
enum class PackObstacle { None, SoldOut, Banned, MonthLimit, StepBefore };

// A pack as the player sees it now.
struct ShownPack {
    Pack pack;
    PurchaseType way = PurchaseType::Price;
    PackPrice price;
    PackObstacle obstacle = PackObstacle::None;
    // Of the same series; empty for the first.
    std::string stepBefore;
    // He hasn't seen it yet, or can have it for nothing.
    bool isNews = false;

    // `DateTime::Max()` without an end.
    DateTime EndAt() const;
};

// Packs that share a picture.
struct PackBanner {
    int64_t imageNumber = 0;
    List<ShownPack> packs = List<ShownPack>::Empty();

    std::string Name() const;
    std::string AppealText() const;
    // Of the last one.
    DateTime EndAt() const;
    bool IsNews() const;
    // Only if none of them can be bought.
    PackObstacle Obstacle() const;
};

// The packs that the server has listed, on their shelves.
class PackShelves {
public:
    PackShelves() = default;
    // The last ones that were bought out stay where they are until the player leaves.
    PackShelves(List<Pack> packs, bool isBanned, List<int64_t> keptMIds);

    static ShopTopSheetType ShelfOf(const Pack& pack);
    const Pack* Find(int64_t packMId) const;
    List<ShownPack> PacksOf(ShopTopSheetType shelf) const;
    // Without those that can't be paid for in the player's way.
    List<ShownPack> RowsOf(ShopTopSheetType shelf) const;
    List<PackBanner> BannersOf(ShopTopSheetType shelf) const;
    // Sold out or over.
    List<int64_t> GoneMIds() const;

private:
    bool IsOnSale(const Pack& pack) const;
    List<Pack> SeriesOf(const Pack& pack) const;
    ShownPack Show(const Pack& pack, bool checksLimit) const;

    List<Pack> packs = List<Pack>::Empty();
    bool isBanned = false;
    List<int64_t> keptMIds = List<int64_t>::Empty();
};

}  // namespace engine_core::common_data
