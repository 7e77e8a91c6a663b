#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/economy/common_stores.h"
#include "engine_core/networking/records/shop.h"

namespace engine_core::common_data {

// Something that a shop sells for points, and how often the player has bought it.
struct ExchangeGoods {
    Ref<const master_data::CommonStoreMasterObject> row;
    int64_t boughtCount = 0;

    std::string Name() const { return ServerText(row->name); }
    // False for a card that the player can't awaken further, and for pieces of one.
    bool IsUseful() const;
    // How many the player can still buy; no value without a limit. 0 for what he can't use.
    Optional<int64_t> LeftCount() const;
    bool IsSoldOut() const { return LeftCount().ValueOr(1) < 1; }
    // The most that a player with this balance can buy at once. It is never below 1, so that a choice of the number has
    // something to show.
    int64_t MostFor(int64_t balance) const;
    // `DateTime::Max()` without an end.
    DateTime EndAt() const;
};

// A shop in which players pay with points. Some offer only a few of their goods each day.
class ExchangeStoreData : public MasterWrapData<ExchangeStoreData, master_data::CommonStoreCategoryMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    // Shops that are open to this player and have something on sale, the most important first.
    static List<Ref<ExchangeStoreData>> OpenOnes();

    std::string Name() const { return ServerText(Row().name); }
    bool IsOpen() const;
    // Goods on sale now, the most important first.
    List<Ref<const master_data::CommonStoreMasterObject>> Items() const;
    // Its goods are drawn anew each day. The player can pay for another draw.
    bool IsDaily() const { return Row().mCommonStoreLotteryCostCategoryId != 0; }
    // `Items` with the number that the player has bought of each; what is sold out comes last. A daily shop has only
    // the goods in `lineUp`.
    List<ExchangeGoods> Goods(const List<networking::StoreBuyingInfo>& bought, const List<int64_t>& lineUp) const;

    // The price of another draw when the player has had `refreshCount` already; null for a shop without draws.
    Ref<const master_data::CommonStoreLotteryCostMasterObject> RefreshPrice(int64_t refreshCount) const;
    // How many such draws a player can have; no value without a limit.
    Optional<int64_t> RefreshLimit() const;
};

}  // namespace engine_core::common_data
