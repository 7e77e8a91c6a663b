#pragma once

#include "engine_core/common_data/missions/mission_cache_data.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// Shows all missions in three tabs.
struct MissionSelectionModalArgs {
    common_data::MissionTabType initialTab = common_data::MissionTabType::Daily;
};
WINDOW(MissionSelection, MissionSelectionModalArgs)

// Shows the missions of one event.
struct MissionDetailModalArgs {
    int64_t categoryMId = 0;
};
WINDOW(MissionDetail, MissionDetailModalArgs)

// These functions check that there is room for equipment, collect the rewards, and show them.
Task<> CollectReward(common_data::MissionProgressPairData mission, CancellationToken token);
Task<> CollectRewards(List<common_data::MissionCategoryData> categories, CancellationToken token);

// Tells the player that the rewards have expired, and loads the missions again.
Task<> TellRewardsEnded(CancellationToken token);

}  // namespace engine_core::pages
