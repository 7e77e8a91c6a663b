#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/economy/common_stores.h"
#include "engine_core/networking/records/shop.h"

namespace engine_core::common_data {

// Something that a shop takes points for, and how often the player has got it by now.
struct ExchangeGoods {
    Ref<const master_data::CommonStoreMasterObject> row;
    int64_t boughtCount = 0;

    std::string Name() const { return ServerText(row->name); }
    // None for as many as one likes.
    Optional<int64_t> LeftCount() const;
    bool IsSoldOut() const { return LeftCount().ValueOr(1) < 1; }
    // How many at once for so many points; at least one.
    int64_t MostFor(int64_t balance) const;
    // `DateTime::Max()` without an end.
    DateTime EndAt() const;
};

// A shop that takes points. Some offer a few of their things each day, and others for a price.
class ExchangeStoreData : public MasterWrapData<ExchangeStoreData, master_data::CommonStoreCategoryMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    // Shops that are open to this player and have something on sale, the most important first.
    static List<Ref<ExchangeStoreData>> OpenOnes();

    std::string Name() const { return ServerText(Row().name); }
    bool IsOpen() const;
    // Things on sale now, the most important first.
    List<Ref<const master_data::CommonStoreMasterObject>> Items() const;
    // Each day it chooses what it has, and for a price again.
    bool IsDaily() const { return Row().mCommonStoreLotteryCostCategoryId != 0; }
    // The same with what the player has got from there; what is sold out comes last. A daily one has the line-up alone.
    List<ExchangeGoods> Goods(const List<networking::StoreBuyingInfo>& bought, const List<int64_t>& lineUp) const;

    // The price of seeing other things after so many times; none for a shop that never changes.
    Ref<const master_data::CommonStoreLotteryCostMasterObject> RefreshPrice(int64_t refreshCount) const;
    // How often that is possible; none for as often as one likes.
    Optional<int64_t> RefreshLimit() const;
};

}  // namespace engine_core::common_data
