#include "engine_core/common_data/training/exercise_action_hand_combo_data.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/board_events.h"
#include "platform/data/text.h"
#include "platform/log.h"

namespace engine_core::common_data {

using master_data::TrainingCardHandType;
using networking::TrainingBoardTrainingCard;
using networking::TrainingCard;

ExerciseActionHandComboData::ExerciseActionHandComboData(int64_t trainingCardRoleComboMId)
    : masterObject(Tables().TrainingCardRoleComboMaster().FindData(trainingCardRoleComboMId)) {
    if (masterObject) return;
    throw ArgumentOutOfRangeError("trainingCardRoleComboMId",
                                  "No master data found for the given m_training_card_role_combo ID.");
}

ExerciseActionHandComboData::ExerciseActionHandComboData(const CompletedHand& hand, const List<TrainingCard>& judged)
    : ExerciseActionHandComboData(hand.combo->id) {
    bool wantsAnyCard = hand.combo->HandType() == TrainingCardHandType::CharacterCombo;
    for (int64_t place : hand.places) {
        TrainingCard& card = cards.Add(judged[place]);
        // A combo of characters only needs the owner and the exercise of each card.
        if (wantsAnyCard) card = {.mCharaId = card.mCharaId, .practiceType = card.practiceType};
    }
}

bool ExerciseActionHandComboData::CanWrap(int64_t trainingCardRoleComboMId) {
    return Tables().TrainingCardRoleComboMaster().Contains(trainingCardRoleComboMId);
}

std::string ExerciseActionHandComboData::HandName() const {
    return ServerText(masterObject->name);
}

std::string ExerciseActionHandComboData::Description() const {
    return ServerText(masterObject->description);
}

std::string ExerciseActionHandComboData::EffectDescription() const {
    auto status = Tables().TrainingBoardEventStatusMaster().FindData(masterObject->mTrainingBoardEventStatusId);
    return status ? ServerText(status->description) : std::string();
}

ExerciseActionHandSwapExpectedResultData::ExerciseActionHandSwapExpectedResultData(
    const List<TrainingBoardTrainingCard>& boardTrainingCards, int64_t trainingCharacterCombatPower) {
    if (boardTrainingCards.IsEmpty()) return;
    // Each card contains the combat power of the present hand.
    currentHandCombatPower = boardTrainingCards.First().combatPower;
    List<std::string> values;
    bool isAgreed = true;
    for (const TrainingBoardTrainingCard& card : boardTrainingCards) {
        values.Add(std::to_string(card.combatPower));
        isAgreed &= card.combatPower == currentHandCombatPower;
        OrderedMap<int64_t, int64_t>& previews = cardPreviews.Add({});
        for (const auto& preview : card.cardPreviewList) {
            previews.Set(preview.index, preview.totalCombatPower - trainingCharacterCombatPower);
        }
    }
    if (isAgreed) return;
    Log::Error(
        "[ExerciseActionHandSwapExpectedResultData] combatPower に差異があります。先頭の値を使用します。 values=[" +
        Join(values, ", ") + "]");
}

}  // namespace engine_core::common_data
