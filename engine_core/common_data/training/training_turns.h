#pragma once

#include "engine_core/common_data/training/training_types.h"
#include "engine_core/engine_core.h"

namespace engine_core::networking {
struct TrainingPending;
}

namespace engine_core::common_data {

// A section of a training: some turns in which a goal has to be reached.
struct TrainingSectionData {
    int32_t inScenarioIndex = 0;
    bool isLastSection = false;
    int64_t turnCount = 0;
    std::string sectionGoalDescription;  // in the player's language
    std::string musicCueName;
    int64_t conditionMId = 0;  // the condition for reaching the goal
    TrainingSectionProgressStateType currentProgressStateType = TrainingSectionProgressStateType::BeforeStart;
    // The turns after the present one. Additional turns that were won for this section aren't included.
    int64_t remainingTurnCountWithoutAllExtra = 0;

    static List<TrainingSectionData> ListOf(const networking::TrainingPending& pending);

    bool IsFirstSection() const { return inScenarioIndex == 0; }
    bool IsNoTurnAfterWithoutAllExtra() const { return remainingTurnCountWithoutAllExtra == 0; }
    bool IsEndSuccess() const { return currentProgressStateType == TrainingSectionProgressStateType::EndSuccess; }
    int64_t GetDisplayRemainingTurnCount() const { return std::min(remainingTurnCountWithoutAllExtra, turnCount); }
};

struct TrainingSectionResultData {
    TrainingSectionData sectionData;
    bool isSuccess = false;
};

// The present point in a training.
struct TrainingProgressTurnData {
    TrainingInTurnPhase currentInTurnPhase = TrainingInTurnPhase::BeforeTurn;
    int64_t turnCountInScenario = -1;
    int64_t elapsedTurnCountInScenario = 0;
    List<TrainingSectionData> sectionDataList;
    bool isEndTraining = false;
    Optional<TrainingSectionData> currentSectionData;
    // The result of a section that has ended with this reply.
    Optional<TrainingSectionResultData> sectionResultData;

    // `hasAchievedGoal` comes from the reward in the same reply.
    static TrainingProgressTurnData Of(const networking::TrainingPending& pending, int64_t hasAchievedGoal,
                                       bool isEndTraining);

    bool IsEndSectionJustNow() const { return sectionResultData.HasValue(); }
    bool IsStartSectionJustNow() const;
};

}  // namespace engine_core::common_data
