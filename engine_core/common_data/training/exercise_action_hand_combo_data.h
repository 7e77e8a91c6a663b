#pragma once

#include "engine_core/common_data/training/training_card_hands.h"
#include "platform/objects/ref.h"

namespace engine_core::common_data {

// A completed hand of training cards, for use in screens. It stays valid when the tables change.
class ExerciseActionHandComboData {
public:
    // A hand with a name but without cards. An unknown id is an error, so call `CanWrap` for ids from the server.
    explicit ExerciseActionHandComboData(int64_t trainingCardRoleComboMId);
    // `judged` are the cards among which the hand was found.
    ExerciseActionHandComboData(const CompletedHand& hand, const List<networking::TrainingCard>& judged);
    static bool CanWrap(int64_t trainingCardRoleComboMId);

    const master_data::TrainingCardRoleComboMasterObject& MasterObject() const { return *masterObject; }
    const List<networking::TrainingCard>& Cards() const { return cards; }

    // The name in the player's language.
    std::string HandName() const;
    std::string Description() const;
    // Describes its effect. Empty if it only raises the reward.
    std::string EffectDescription() const;

private:
    Ref<const master_data::TrainingCardRoleComboMasterObject> masterObject;
    List<networking::TrainingCard> cards = List<networking::TrainingCard>::Empty();
};

// The server's forecast for taking cards that lie on the board.
struct ExerciseActionHandSwapExpectedResultData {
    int64_t currentHandCombatPower = 0;
    // For each card that can be taken: the combat power of the hand, by the place that the card would take.
    List<OrderedMap<int64_t, int64_t>> cardPreviews = List<OrderedMap<int64_t, int64_t>>::Empty();

    ExerciseActionHandSwapExpectedResultData(const List<networking::TrainingBoardTrainingCard>& boardTrainingCards,
                                             int64_t trainingCharacterCombatPower);
};

}  // namespace engine_core::common_data
