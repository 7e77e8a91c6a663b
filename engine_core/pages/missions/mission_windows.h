#pragma once

#include "engine_core/common_data/missions/mission_tab_type.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// All missions in three tabs.
struct MissionSelectionModalArgs {
    common_data::MissionTabType initialTab = common_data::MissionTabType::Daily;
};
WINDOW(MissionSelection, MissionSelectionModalArgs)

// The missions of one event.
struct MissionDetailModalArgs {
    int64_t categoryMId = 0;
};
WINDOW(MissionDetail, MissionDetailModalArgs)

}  // namespace engine_core::pages
