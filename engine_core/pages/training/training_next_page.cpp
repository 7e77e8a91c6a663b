#include "engine_core/pages/training/training_next_page.h"

#include "engine_core/common_data/training/training_event_data.h"
#include "engine_core/common_data/training/training_turns.h"

namespace engine_core::pages {

using common_data::TrainingEventType;
using enum TrainingPageType;

namespace {

TrainingPageType PageOf(TrainingEventType event) {
    switch (event) {
        case TrainingEventType::Talk:
        case TrainingEventType::Rest:
        case TrainingEventType::Battle: return TrainingEventAdv;
        case TrainingEventType::Exercise:
        case TrainingEventType::RollDice:
        case TrainingEventType::ApplyMoveAndCardSwap:
        case TrainingEventType::ResumeAtRolledDice: return TrainingRoleTurnAction;
        case TrainingEventType::LastSpurt:
        case TrainingEventType::ResumeAtLastSpurt: return TrainingEventResult;
        case TrainingEventType::OneStepBoard: break;
    }
    throw ArgumentOutOfRangeError("currentEventType",
                                  "Unknown TrainingEventType: " + std::to_string(static_cast<int32_t>(event)));
}

}  // namespace

TrainingNextPage NextTrainingPage(const common_data::TrainingProgressTurnData& turn,
                                  const common_data::TrainingProgressEventData& event,
                                  Optional<TrainingPageType> ended) {
    if (turn.isEndTraining) return {TrainingFinalResult};
    bool hasShownGoal = ended == TrainingSectionGoal;
    bool hasShownResult = hasShownGoal || ended == TrainingSectionResult;
    if (turn.IsEndSectionJustNow() && !hasShownResult) return {TrainingSectionResult};
    if (turn.IsStartSectionJustNow() && !hasShownGoal) {
        if (!ended && event.currentAdviceCharacterData) return {TrainingEventAdv, true};
        return {TrainingSectionGoal};
    }
    return {PageOf(event.currentEventType)};
}

}  // namespace engine_core::pages
