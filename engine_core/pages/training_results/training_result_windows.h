#pragma once

#include "engine_core/common_data/training/training_turns.h"
#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/records/missions.h"

namespace engine_core::pages {

// How far a run has brought a mission.
struct TrainingMissionProgress {
    int64_t missionMId = 0;
    int64_t groupNumber = 0;  // only one of a group shows
    int64_t sortNumber = 0;
    std::string category;
    std::string title;
    int64_t value = 0;
    int64_t most = 0;
    // Of the same chain.
    bool followsFinishedOne = false;
};
// Missions that the results of a run name, in their order. Unknown ones are left out.
List<TrainingMissionProgress> FindTrainingMissionProgress(const List<networking::MissionUserAndGuild>& missions);

// One after the other, with bars that run.
struct TrainingMissionProgressModalArgs {
    List<TrainingMissionProgress> missions;
};
WINDOW(TrainingMissionProgress, TrainingMissionProgressModalArgs)

// How the sections of a training went.
struct TrainingScenarioProgressModalArgs {
    List<common_data::TrainingSectionData> sections;
};
WINDOW(TrainingScenarioProgress, TrainingScenarioProgressModalArgs)

}  // namespace engine_core::pages
