#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/economy/common_stores.h"

namespace engine_core::common_data {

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

    // The price of seeing other things after so many times; none for a shop that never changes.
    Ref<const master_data::CommonStoreLotteryCostMasterObject> RefreshPrice(int64_t refreshCount) const;
    // How often that is possible; none for as often as one likes.
    Optional<int64_t> RefreshLimit() const;
};

}  // namespace engine_core::common_data
