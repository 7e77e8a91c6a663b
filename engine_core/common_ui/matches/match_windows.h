#pragma once

#include "engine_core/common_data/matches/reward_boosts.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Characters who bring more of a match's rewards, and how much.
struct RewardBoostListModalArgs {
    common_data::RewardBoosts::Rates boosts;
};
WINDOW(RewardBoostList, RewardBoostListModalArgs)

// For the time before a match: also tells which of these characters aren't in the team, and what the team gets.
struct RewardBoostDetailModalArgs {
    common_data::RewardBoosts::Rates boosts;
    List<int64_t> characterMIds;
};
WINDOW(RewardBoostDetail, RewardBoostDetailModalArgs)

}  // namespace engine_core::common_ui
