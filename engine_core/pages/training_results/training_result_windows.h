#pragma once

#include "engine_core/common_data/training/training_turns.h"
#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/records/missions.h"

namespace engine_core::pages {

// The progress that a training has brought for a mission.
struct TrainingMissionProgress {
    int64_t missionMId = 0;
    int64_t groupNumber = 0;  // only one mission of each group is shown
    int64_t sortNumber = 0;
    std::string category;
    std::string title;
    int64_t value = 0;
    int64_t most = 0;
    // Whether the mission before it in its chain was finished in this training.
    bool followsFinishedOne = false;
};
// The missions in the results of a training, in their order. Unknown ones are left out.
List<TrainingMissionProgress> FindTrainingMissionProgress(const List<networking::MissionUserAndGuild>& missions);

// Shows the missions one after the other. Their bars move to the new progress.
struct TrainingMissionProgressModalArgs {
    List<TrainingMissionProgress> missions;
};
WINDOW(TrainingMissionProgress, TrainingMissionProgressModalArgs)

// Shows the results of the sections of a training.
struct TrainingScenarioProgressModalArgs {
    List<common_data::TrainingSectionData> sections;
};
WINDOW(TrainingScenarioProgress, TrainingScenarioProgressModalArgs)

}  // namespace engine_core::pages
