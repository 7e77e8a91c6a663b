#pragma once

#include "engine_core/common_data/training/exercise_action_hand_data.h"

namespace engine_core::common_data {

class TrainingProgressData;

// What the player has done, and how everything was before.
class TrainingActionLogData : public Object {
public:
    // After a story, a rest or a match.
    explicit TrainingActionLogData(Ref<TrainingProgressData> progressData);
    // After a roll.
    TrainingActionLogData(Ref<TrainingProgressData> progressData, UserTrainingDiceData dice);
    // After a card was played.
    TrainingActionLogData(Ref<TrainingProgressData> progressData, ExerciseActionHandCardData playedCard);
    // After a choice of cards: the one taken up and the place that it takes. None and -1 keep the hand.
    TrainingActionLogData(Ref<TrainingProgressData> progressData, const Ref<OwnedExerciseCardData>& gotCard,
                          int32_t handPlace);

    ~TrainingActionLogData() override;

    const Ref<TrainingProgressData>& ProgressData() const { return progressData; }
    const Optional<UserTrainingDiceData>& SelectedTrainingDiceData() const { return selectedTrainingDiceData; }
    const Optional<ExerciseActionHandCardData>& SelectedExerciseActionHandCardData() const { return playedCard; }
    // The hand as it was played; absent unless cards were to choose from.
    const List<ExerciseActionHandCardData>& SwappedExerciseActionHandCardDataList() const { return swappedHand; }

private:
    Ref<TrainingProgressData> progressData;
    Optional<UserTrainingDiceData> selectedTrainingDiceData;
    Optional<ExerciseActionHandCardData> playedCard;
    List<ExerciseActionHandCardData> swappedHand;
};

}  // namespace engine_core::common_data
