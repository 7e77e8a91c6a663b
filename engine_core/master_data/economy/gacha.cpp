/*
 * Defines the gacha tables and finds the price of a retry. The price is looked up by an exact
 * count, not by a range as in the shop's draw costs.
 */
#include "engine_core/master_data/economy/gacha.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(GachaRetry)
DEFINE_MASTER_TABLE(GachaRetryPrice)
DEFINE_MASTER_TABLE(GachaSettingCommonPrizePack)

Ref<const GachaRetryPriceMasterObject> GachaRetryPriceMasterContainer::PriceAfter(int64_t retryMId,
                                                                                  int64_t triedCount) const {
    for (const auto& row : RowsBy(&GachaRetryPriceMasterValueObject::mGachaRetryId, retryMId)) {
        // With rows for counts 1 and 3, a triedCount of 2 matches neither and gives null, which
        // means free. A price that should hold for several tries therefore needs a row for each.
        // If two rows have the same count, the first is taken.
        if (row.invokeCount == triedCount) return &row;
    }
    return {};
}

}  // namespace engine_core::master_data
