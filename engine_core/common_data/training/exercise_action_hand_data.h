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

// What playing a card would bring.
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
    // None for one that the tables lack: its place stays.
    Ref<OwnedExerciseCardData> cardData;
    // Of its kind of exercise.
    int64_t currentExerciseLevel = 0;
    bool isMaxExerciseLevel = false;
    bool isExerciseLevelUpPreviousStep = false;
    // None for a card that was only just taken up.
    Optional<ExerciseActionExpectedResultData> expectedResultData = {};
    bool isSpecialCard = false;
    List<TrainingSkillData> activeSkillDataList = List<TrainingSkillData>::Empty();
    // The trainee, if he takes part, and his supporters.
    Ref<UserPlainCharacterData> joinTrainingCharacterData = {};
    List<Ref<UserPlainCharacterData>> joinSupportCharacterDataList = List<Ref<UserPlainCharacterData>>::Empty();
    List<Ref<UserSceneCardData>> joinSupportSceneCardDataList = List<Ref<UserSceneCardData>>::Empty();
};

// The cards that the player holds, and what they complete.
struct ExerciseActionHandData {
    // A card for each entry of `cards`.
    List<ExerciseActionHandCardData> handCardDataList;
    // As the server deals them: hands and advice are judged by these.
    List<networking::TrainingCard> cards;
    // Skills that work whichever card is played.
    List<TrainingSkillData> alwaysActiveSkillDataList;
    // The rarest last.
    List<ExerciseActionHandComboData> completedHands;
    // What the player's cards add to the bonus of a hand, by the hand's id.
    TrainingCardHands::Additions additionCardRoleComboRateMap;
    // What the completed hands make of the exercise, in percent.
    float cardRoleComboRate = 100;

    static ExerciseActionHandData Of(const networking::TrainingPending& pending, const TrainingDeckData& deck);
};

// A hand that the server has applied to an exercise.
struct ExerciseActionHandComboResultData {
    List<ExerciseActionHandCardData> cardsOfCompletedHand;
    ExerciseActionHandComboData completedHand;
    int64_t rewardRatePer10000 = 0;

    // Of the hand that was played. Leaves out what the tables lack and what names no cards.
    static List<ExerciseActionHandComboResultData> ListOf(const List<networking::TrainingCardRoleCombo>& combos,
                                                          const List<ExerciseActionHandCardData>& playedHand);
};

// What the board adds to the last hand of a training; nothing for an unknown one.
ExerciseLastSpurtBonusData FindLastSpurtBonus(int64_t trainingSugorokuMId);

struct ExerciseTrainingDiceHandData {
    List<UserTrainingDiceData> handDiceDataList;
    // The one that was rolled last.
    Optional<UserTrainingDiceData> previousSelectedDiceData;

    static ExerciseTrainingDiceHandData Of(const networking::TrainingPending& pending);
};

// What the player can play with in a training.
struct TrainingProgressExerciseData {
    ExerciseActionHandData actionHandData;
    ExerciseTrainingDiceHandData diceHandData;
    int64_t restDiceFixCount = 0;
};

}  // namespace engine_core::common_data
