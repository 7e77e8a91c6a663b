#pragma once

#include "engine_core/common_data/rewards/reward_data.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// The rewards in one or several replies.
struct ReceivedRewards {
    List<RewardData> got = List<RewardData>::Empty();
    // Rewards that were sold at once for lack of room. `earned` has the points that they brought.
    List<RewardData> sold = List<RewardData>::Empty();
    List<RewardData> earned = List<RewardData>::Empty();

    ReceivedRewards() = default;
    explicit ReceivedRewards(const networking::AppAPIResponseBase& reply) { Add(reply); }
    void Add(const networking::AppAPIResponseBase& reply);
};

}  // namespace engine_core::common_data
