#pragma once

#include "engine_core/common_data/training/exercise_action_hand_data.h"

namespace engine_core::common_data {

class TrainingProgressData;

// The player's last action in a training, with the state before it.
class TrainingActionLogData : public Object {
public:
    // For a story, a rest or a match.
    explicit TrainingActionLogData(Ref<TrainingProgressData> progressData);
    // For a roll of the dice.
    TrainingActionLogData(Ref<TrainingProgressData> progressData, UserTrainingDiceData dice);
    // For a card that was played.
    TrainingActionLogData(Ref<TrainingProgressData> progressData, ExerciseActionHandCardData playedCard);
    // For a choice of cards: the card that the player has taken, and its place in the hand. Null and -1 if he has kept
    // his hand.
    TrainingActionLogData(Ref<TrainingProgressData> progressData, const Ref<OwnedExerciseCardData>& gotCard,
                          int32_t handPlace);

    ~TrainingActionLogData() override;

    const Ref<TrainingProgressData>& ProgressData() const { return progressData; }
    const Optional<UserTrainingDiceData>& SelectedTrainingDiceData() const { return selectedTrainingDiceData; }
    const Optional<ExerciseActionHandCardData>& SelectedExerciseActionHandCardData() const { return playedCard; }
    // The hand that was played. It is absent unless the player could choose cards.
    const List<ExerciseActionHandCardData>& SwappedExerciseActionHandCardDataList() const { return swappedHand; }

private:
    Ref<TrainingProgressData> progressData;
    Optional<UserTrainingDiceData> selectedTrainingDiceData;
    Optional<ExerciseActionHandCardData> playedCard;
    List<ExerciseActionHandCardData> swappedHand;
};

}  // namespace engine_core::common_data
