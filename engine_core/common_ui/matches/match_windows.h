#pragma once

#include "engine_core/common_data/matches/reward_boosts.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Lists the characters who increase the rewards of a match, and by how much.
struct RewardBoostListModalArgs {
    common_data::RewardBoosts::Rates boosts;
};
WINDOW(RewardBoostList, RewardBoostListModalArgs)

// The same before a match. It also shows which of these characters aren't in the team, and how much the team gets.
struct RewardBoostDetailModalArgs {
    common_data::RewardBoosts::Rates boosts;
    List<int64_t> characterMIds;
};
WINDOW(RewardBoostDetail, RewardBoostDetailModalArgs)

}  // namespace engine_core::common_ui
