/*
 * Defines the data of training cards: a card in hand, a card owned, the gains a card brings and
 * the cards found on a board. The records refer to cards and characters by id and do not point at
 * each other, except that a board card contains its list of previews. Only TrainingCard has logic,
 * a test of its group. The board records use TrainingBoardTrainingCard by value, and the running
 * training keeps its hand as TrainingCard entries with rewards in a list of their own.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct TrainingCard {
    // The order matters because the stored number is cast to this enum: Basic is 0 and Special is
    // 1. Inserting a value before them would change how existing data is read.
    enum class ExerciseCardGroupType { Basic, Special };

    int64_t mTrainingCardId = 0;
    int64_t mCharaId = 0;
    int64_t level = 0;
    int64_t cardGroupType = 0;  // an ExerciseCardGroupType
    int64_t practiceType = 0;
    int64_t imageId = 0;
    int64_t mTrainingCardCharaId = 0;
    int64_t routeType = 0;
    int64_t rate = 0;
    int64_t index = 0;

    // Only the stored value 1 gives true. The default 0 is Basic, and an unknown value such as 2
    // counts as not special.
    bool IsSpecial() const {
        return static_cast<ExerciseCardGroupType>(cardGroupType) == ExerciseCardGroupType::Special;
    }
};
RECORD(TrainingCard, mTrainingCardId, mCharaId, level, cardGroupType, practiceType, imageId, mTrainingCardCharaId,
       routeType, rate, index)

struct TrainingCardOwned {
    int64_t mTrainingCardId = 0;
    int64_t level = 0;
    int64_t count = 0;
    int64_t exp = 0;
    int64_t stack = 0;
};
RECORD(TrainingCardOwned, mTrainingCardId, level, count, exp, stack)

struct DTOTrainingCard {
    // The fields match those of TrainingCardOwned one for one, but the two are distinct types; one
    // does not convert to the other, so values have to be copied field by field.
    int64_t mTrainingCardId = 0;
    int64_t level = 0;
    int64_t count = 0;
    int64_t exp = 0;
    int64_t stack = 0;
};
RECORD(DTOTrainingCard, mTrainingCardId, level, count, exp, stack)

struct TrainingCardReward {
    int64_t hp = 0;
    int64_t mp = 0;
    int64_t atk = 0;
    int64_t def = 0;
    int64_t spd = 0;
    int64_t tec = 0;
    int64_t param1 = 0;
    int64_t param2 = 0;
    int64_t param3 = 0;
    int64_t param4 = 0;
    int64_t param5 = 0;
    int64_t conditionMin = 0;
    int64_t conditionMax = 0;
    int64_t conditionByInspire = 0;
    int64_t conditionFreeRate = 0;
    int64_t exp = 0;
    // The coach data is spread over several independent lists. Nothing here checks that their
    // lengths agree, so compare sizes before walking two of them together.
    List<int64_t> coachRankRewardIdList;
    List<int64_t> coachRankIdList;
    List<int64_t> coachEffectNumber;
    List<int64_t> superCoachEffectNumber;
    int64_t coachEffectMCharaIdChara = 0;
    int64_t coachEffectMCharaIdSpecialSupport = 0;
    int64_t coachCharaEffectType = 0;
    List<int64_t> coachMCharaIdList;
    List<int64_t> mTrainingCardComboIdList;
    int64_t concentrationExp = 0;
    int64_t sugorokuDiceCount = 0;
};
RECORD(TrainingCardReward, hp, mp, atk, def, spd, tec, param1, param2, param3, param4, param5, conditionMin,
       conditionMax, conditionByInspire, conditionFreeRate, exp, coachRankRewardIdList, coachRankIdList,
       coachEffectNumber, superCoachEffectNumber, coachEffectMCharaIdChara, coachEffectMCharaIdSpecialSupport,
       coachCharaEffectType, coachMCharaIdList, mTrainingCardComboIdList, concentrationExp, sugorokuDiceCount)

struct TrainingCardRoleCombo {
    int64_t mTrainingCardRoleComboId = 0;
    // Holds indexes and not card ids, so the entries are meaningful only together with the set of
    // cards they were made for.
    List<int64_t> cardIndexList;
    int64_t addRate = 0;
};
RECORD(TrainingCardRoleCombo, mTrainingCardRoleComboId, cardIndexList, addRate)

struct TrainingTrainingCardPreview {
    int64_t index = 0;
    int64_t combatPower = 0;
    int64_t totalCombatPower = 0;
};
RECORD(TrainingTrainingCardPreview, index, combatPower, totalCombatPower)

struct TrainingBoardTrainingCard {
    // Must be nonzero for a real card: TrainingSugorokuPiece::AllBoardTrainingCards() drops a
    // space's own card when this is 0.
    int64_t mTrainingCardId = 0;
    int64_t mCharaId = 0;
    int64_t practiceType = 0;
    int64_t combatPower = 0;
    // Each preview carries its own index, so an entry can be identified without relying on its
    // place in the list.
    List<TrainingTrainingCardPreview> cardPreviewList;
};
RECORD(TrainingBoardTrainingCard, mTrainingCardId, mCharaId, practiceType, combatPower, cardPreviewList)

struct TrainingTrainingCardData {
    int64_t id = 0;
    int64_t mCharaId = 0;
    List<int64_t> mCharaIdList;
};
RECORD(TrainingTrainingCardData, id, mCharaId, mCharaIdList)

}  // namespace engine_core::networking
