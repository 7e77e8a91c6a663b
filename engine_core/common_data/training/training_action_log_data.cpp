/*
 * Builds the record of one action in a training; each constructor fills the part that belongs to
 * its kind of action and leaves the others empty.
 */
#include "engine_core/common_data/training/training_action_log_data.h"

#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_progress_data.h"

namespace engine_core::common_data {

TrainingActionLogData::TrainingActionLogData(Ref<TrainingProgressData> progressData)
    : progressData(std::move(progressData)) {}

TrainingActionLogData::TrainingActionLogData(Ref<TrainingProgressData> progressData, UserTrainingDiceData dice)
    : progressData(std::move(progressData)), selectedTrainingDiceData(std::move(dice)) {}

TrainingActionLogData::TrainingActionLogData(Ref<TrainingProgressData> progressData,
                                             ExerciseActionHandCardData playedCard)
    : progressData(std::move(progressData)), playedCard(std::move(playedCard)) {}

// Reads the hand through the member, since the parameter has already been moved from. That relies
// on progressData being declared before swappedHand, and progressData must not be null here.
TrainingActionLogData::TrainingActionLogData(Ref<TrainingProgressData> progressData,
                                             const Ref<OwnedExerciseCardData>& gotCard, int32_t handPlace)
    : progressData(std::move(progressData)),
      swappedHand(this->progressData->exerciseData.actionHandData.handCardDataList) {
    // Without a card or with a place outside the hand, the hand stays as it was.
    if (gotCard && handPlace >= 0 && handPlace < swappedHand.Count())
        swappedHand[handPlace] = {.index = handPlace, .cardData = gotCard};
}

TrainingActionLogData::~TrainingActionLogData() = default;

}  // namespace engine_core::common_data
