#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_ui {

// What the player has just got.
struct RewardGotModalArgs {
    List<common_data::RewardData> rewardDataList;
};
WINDOW(RewardGot, RewardGotModalArgs)

// For what there was no room, and what selling it has brought.
struct AutoSellConfirmationModalArgs {
    List<common_data::RewardData> sold = List<common_data::RewardData>::Empty();
    List<common_data::RewardData> earned = List<common_data::RewardData>::Empty();
};
WINDOW(AutoSellConfirmation, AutoSellConfirmationModalArgs)

// What replies of the server have given the player.
struct ReceivedRewards {
    List<common_data::RewardData> got = List<common_data::RewardData>::Empty();
    AutoSellConfirmationModalArgs sales;

    ReceivedRewards() = default;
    explicit ReceivedRewards(const networking::AppAPIResponseBase& reply) { Add(reply); }
    void Add(const networking::AppAPIResponseBase& reply);
};
// All of it, one window after the other, until the player has closed them.
Task<> ShowReceived(ReceivedRewards rewards, CancellationToken token);

// What a reward is. Those that tell everything by their picture have no window.
Task<> ShowRewardDetail(common_data::RewardData reward, CancellationToken token);

}  // namespace engine_core::common_ui
