/*
 * Turns the prizes of a reply into rewards and appends them to the three lists, so that one object
 * can gather several replies.
 */
#include "engine_core/common_data/rewards/received_rewards.h"

#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

void ReceivedRewards::Add(const networking::AppAPIResponseBase& reply) {
    got.AddRange(RewardData::ListOf(reply.prizeJsonList));
    if (!reply.autoSell) return;
    sold.AddRange(RewardData::ListOf(reply.autoSell->prizeListSold));
    earned.AddRange(RewardData::ListOf(reply.autoSell->prizeListGot));
}

}  // namespace engine_core::common_data
