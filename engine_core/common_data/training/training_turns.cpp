#include "engine_core/common_data/training/training_turns.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/networking/records/training/pending.h"

namespace engine_core::common_data {

using networking::TrainingGoal;
using networking::TrainingPending;

List<TrainingSectionData> TrainingSectionData::ListOf(const TrainingPending& pending) {
    auto sections = List<TrainingSectionData>::Empty();
    const List<TrainingGoal>& goals = pending.goalList;
    for (int32_t i = 0; i < goals.Count(); ++i) {
        sections.Add({.inScenarioIndex = i,
                      .isLastSection = i + 1 == goals.Count(),
                      .turnCount = goals[i].turnCountDiff - 1,
                      .sectionGoalDescription = ServerText(goals[i].goalDescription),
                      .musicCueName = goals[i].bgmCueName,
                      .conditionMId = goals[i].mCharaVariableConditionId,
                      .currentProgressStateType = goals[i].GetProgressStateType(i == pending.nextGoalIndex),
                      .remainingTurnCountWithoutAllExtra = goals[i].restTurnCount});
    }
    return sections;
}

TrainingProgressTurnData TrainingProgressTurnData::Of(const TrainingPending& pending, int64_t hasAchievedGoal,
                                                      bool isEndTraining) {
    using enum TrainingSectionProgressStateType;
    TrainingProgressTurnData turns{.currentInTurnPhase = pending.GetCurrentInTurnPhase(),
                                   .elapsedTurnCountInScenario = pending.turn,
                                   .sectionDataList = TrainingSectionData::ListOf(pending),
                                   .isEndTraining = isEndTraining};
    if (!pending.goalList.IsEmpty()) turns.turnCountInScenario = pending.goalList.Last().goalTurnCount;
    constexpr int64_t Reached = 1, Missed = 2;
    bool hasEnded = hasAchievedGoal == Reached || hasAchievedGoal == Missed;
    for (const TrainingSectionData& section : turns.sectionDataList) {
        auto state = section.currentProgressStateType;
        if (state == Progressing && !turns.currentSectionData) turns.currentSectionData = section;
        // The last section that has ended.
        if (hasEnded && (state == EndSuccess || state == EndFail))
            turns.sectionResultData = {{section, hasAchievedGoal == Reached}};
    }
    return turns;
}

bool TrainingProgressTurnData::IsStartSectionJustNow() const {
    bool isFirstTurn = elapsedTurnCountInScenario == 1 && currentInTurnPhase == TrainingInTurnPhase::BeforeTurn;
    return currentSectionData && (isFirstTurn || IsEndSectionJustNow());
}

}  // namespace engine_core::common_data
