#pragma once

#include "engine_core/common_data/rewards/reward_data.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// What replies of the server have given the player.
struct ReceivedRewards {
    List<RewardData> got = List<RewardData>::Empty();
    // For these there was no room, and what selling them has brought.
    List<RewardData> sold = List<RewardData>::Empty();
    List<RewardData> earned = List<RewardData>::Empty();

    ReceivedRewards() = default;
    explicit ReceivedRewards(const networking::AppAPIResponseBase& reply) { Add(reply); }
    void Add(const networking::AppAPIResponseBase& reply);
};

}  // namespace engine_core::common_data
