#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// What the player has just got.
struct RewardGotModalArgs {
    List<common_data::RewardData> rewardDataList;
};
WINDOW(RewardGot, RewardGotModalArgs)

}  // namespace engine_core::common_ui
