#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/skills/training_skill_data.h"
#include "engine_core/common_data/training/exercise_action_hand_combo_data.h"
#include "engine_core/common_data/training/exercise_rates.h"
#include "engine_core/common_data/training/training_dice_data.h"

namespace engine_core::networking {
struct TrainingCardReward;
struct TrainingPending;
}  // namespace engine_core::networking

namespace engine_core::common_data {

class OwnedExerciseCardData;
class UserPlainCharacterData;
class UserSceneCardData;
struct TrainingDeckData;

// The expected result of playing a card.
struct ExerciseActionExpectedResultData {
    CharacterStatus status;
    bool isCoach = false;
    bool isSuperCoach = false;
    int64_t sugorokuDiceCount = 0;

    static ExerciseActionExpectedResultData Of(const networking::TrainingCardReward& reward);

    bool IsAnyCoach() const { return isCoach || isSuperCoach; }
};

// A card of the hand.
struct ExerciseActionHandCardData {
    int32_t index = 0;
    // Null for a card that the tables don't have. It keeps its place.
    Ref<OwnedExerciseCardData> cardData;
    // The level of its kind of practice.
    int64_t currentExerciseLevel = 0;
    bool isMaxExerciseLevel = false;
    bool isExerciseLevelUpPreviousStep = false;
    // No value for a card that has just come into the hand.
    Optional<ExerciseActionExpectedResultData> expectedResultData = {};
    bool isSpecialCard = false;
    List<TrainingSkillData> activeSkillDataList = List<TrainingSkillData>::Empty();
    // The characters who take part in the practice: the trainee, and the supporters who join him.
    Ref<UserPlainCharacterData> joinTrainingCharacterData = {};
    List<Ref<UserPlainCharacterData>> joinSupportCharacterDataList = List<Ref<UserPlainCharacterData>>::Empty();
    List<Ref<UserSceneCardData>> joinSupportSceneCardDataList = List<Ref<UserSceneCardData>>::Empty();
};

// The cards that the player holds, and what they complete.
struct ExerciseActionHandData {
    // A card for each entry of `cards`.
    List<ExerciseActionHandCardData> handCardDataList;
    // The cards as the server has sent them. Hands and advice are based on these.
    List<networking::TrainingCard> cards;
    // Skills that work no matter which card is played.
    List<TrainingSkillData> alwaysActiveSkillDataList;
    // The completed hands, the rarest last.
    List<ExerciseActionHandComboData> completedHands;
    // What the player's cards add to the bonuses of hands, by the id of the hand.
    TrainingCardHands::Additions additionCardRoleComboRateMap;
    // The factor by which completed hands multiply the practice, in percent.
    float cardRoleComboRate = 100;

    static ExerciseActionHandData Of(const networking::TrainingPending& pending, const TrainingDeckData& deck);
};

// A completed hand with the bonus that the server has given for it.
struct ExerciseActionHandComboResultData {
    List<ExerciseActionHandCardData> cardsOfCompletedHand;
    ExerciseActionHandComboData completedHand;
    int64_t rewardRatePer10000 = 0;

    // The combos in the hand that was played. Those without cards or without a table row are left out.
    static List<ExerciseActionHandComboResultData> ListOf(const List<networking::TrainingCardRoleCombo>& combos,
                                                          const List<ExerciseActionHandCardData>& playedHand);
};

// The bonus that the board gives for the last hand of a training. It is empty for an unknown board.
ExerciseLastSpurtBonusData FindLastSpurtBonus(int64_t trainingSugorokuMId);

struct ExerciseTrainingDiceHandData {
    List<UserTrainingDiceData> handDiceDataList;
    // The die that was rolled last.
    Optional<UserTrainingDiceData> previousSelectedDiceData;

    static ExerciseTrainingDiceHandData Of(const networking::TrainingPending& pending);
};

// The player's hand and dice in a training.
struct TrainingProgressExerciseData {
    ExerciseActionHandData actionHandData;
    ExerciseTrainingDiceHandData diceHandData;
    int64_t restDiceFixCount = 0;
};

}  // namespace engine_core::common_data
