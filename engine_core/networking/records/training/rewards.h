/*
 * Describes what a training step pays out, from an event, a coach or a gauge, with board, card and
 * bonus details nested inside. The three rewards repeat the same eleven status numbers, hp to
 * param5, and add lists and flags of their own. Nested records are held by value, so a part that
 * was never filled shows up as zeros and empty lists, not as a null. The few methods work from the
 * stored numbers at each call and cache nothing; rewards.cpp holds those that filter skills or
 * choose a coach's number.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/large_record.h"
#include "engine_core/networking/records/characters/combinations.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/training/board.h"
#include "engine_core/networking/records/training/cards.h"
#include "engine_core/networking/records/training/pending.h"
#include "engine_core/networking/records/training/progress.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::common_data {
// The fixed int32_t makes the type complete for RewardType's cast without its enumerators; it has
// to agree with the full definition.
enum class TrainingBoardRewardType : int32_t;
}

namespace engine_core::networking {

struct TrainingMultipleBoardEventStatusEffect {
    int64_t mTrainingBoardEventStatusId = 0;
    int64_t turnCount = 0;
    bool isOverwritten = false;
};
RECORD(TrainingMultipleBoardEventStatusEffect, mTrainingBoardEventStatusId, turnCount, isOverwritten)

struct TrainingBoardEventStatusOccurrence {
    int64_t mTrainingBoardEventStatusId = 0;
    int64_t rate = 0;
    int64_t activationType = 0;
    int64_t turnCount = 0;
    bool isMultiple = false;
    // Elements carry a status id, a turn count and an overwrite flag of their own, beside the
    // single mTrainingBoardEventStatusId and turnCount above. Nothing here keeps isMultiple in
    // step with this list, so the list can be empty while the flag is true.
    List<TrainingMultipleBoardEventStatusEffect> multipleEffects;
    // These three are ordinary fields of the object, not compile-time constants. Compare
    // activationType with the values in the same object: in a default one all four are 0, so it
    // matches all three names at once.
    int64_t ACTIVATION_TYPE_INSTANT = 0;
    int64_t ACTIVATION_TYPE_NEXT_TIMING = 0;
    int64_t ACTIVATION_TYPE_NEXT_TURN = 0;
};
RECORD(TrainingBoardEventStatusOccurrence, mTrainingBoardEventStatusId, rate, activationType, turnCount, isMultiple,
       multipleEffects, ACTIVATION_TYPE_INSTANT, ACTIVATION_TYPE_NEXT_TIMING, ACTIVATION_TYPE_NEXT_TURN)

struct TrainingPracticeExp {
    int64_t practiceType = 0;
    int64_t exp = 0;
    int64_t level = 0;
};
RECORD(TrainingPracticeExp, practiceType, exp, level)

struct TrainingAbilityFluctuation {
    int64_t id = 0;
    int64_t level = 0;  // greater than 0 if the skill was newly learned
    // The new-skill filter looks at level alone. An entry with level 0, levelBefore 1 and
    // levelAfter 2 is a rise from 1 to 2, yet GetNewBattleSkills leaves it out.
    int64_t levelBefore = 0;
    int64_t levelAfter = 0;
};
RECORD(TrainingAbilityFluctuation, id, level, levelBefore, levelAfter)

struct TrainingRewardAdditionHistory {
    int64_t historyType = 0;
    std::string conditionParam;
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
    // Data fields again, to be read together with historyType from the same entry; both are 0
    // until filled, so a default entry equals both types.
    int64_t HISTORY_TYPE_BASE = 0;
    int64_t HISTORY_TYPE_BATTLE_ADDITIONAL = 0;
};
RECORD(TrainingRewardAdditionHistory, historyType, conditionParam, hp, mp, atk, def, spd, tec, param1, param2, param3,
       param4, param5, HISTORY_TYPE_BASE, HISTORY_TYPE_BATTLE_ADDITIONAL)

struct TrainingCandidateBoardEventStatus {
    int64_t id = 0;
    std::string name;
};
RECORD(TrainingCandidateBoardEventStatus, id, name)

struct TrainingBoardSourceUnit {
    int64_t mTrainingUnitId = 0;
    List<int64_t> mTrainingUnitElementIdList;
    List<int64_t> mCharaIdList;
};
RECORD(TrainingBoardSourceUnit, mTrainingUnitId, mTrainingUnitElementIdList, mCharaIdList)

struct TrainingRewardDetail {
    int64_t type = 0;
    int64_t rewardType = 0;  // a TrainingBoardRewardType
    int64_t targetId = 0;
    int64_t effectNumber = 0;
    std::string description;
    int64_t pieceId = 0;
    int64_t count = 0;

    common_data::TrainingBoardRewardType RewardType() const {
        // The cast drops the upper 32 bits and accepts numbers that have no enumerator, so
        // 4294967298 would read as 2. The separate type field plays no part in it.
        return static_cast<common_data::TrainingBoardRewardType>(rewardType);
    }
};
RECORD(TrainingRewardDetail, type, rewardType, targetId, effectNumber, description, pieceId, count)

struct TrainingBoardReward {
    int64_t id = 0;
    int64_t effectType = 0;
    int64_t effectValue = 0;
    int64_t cardOwnerMCharaId = 0;
    int64_t mTrainingBoardEventContentGroupId = 0;
    int64_t mTrainingEventId = 0;
    int64_t mTrainingCardId = 0;
    int64_t mTrainingEventRewardId = 0;
    List<TrainingCandidateBoardEventStatus> candidateStatusList;
    TrainingBoardSourceUnit eventSourceUnitInfo;
    TrainingBoardSourceUnit statusSourceUnitInfo;
    bool isOverwritten = false;
    int64_t boardEventId = 0;
    int64_t mTrainingBoardEventStatusId = 0;
    List<int64_t> mTrainingSugorokuDiceIdList;
    TrainingCard trainingCard;
    List<TrainingCardRoleCombo> cardRoleComboList;
    List<TrainingRewardDetail> rewardList;
    // List forms of the single mTrainingBoardEventStatusId, statusSourceUnitInfo and isOverwritten
    // above, with turn counts added. The four lists are separate and nothing here makes them
    // equally long, so check the lengths before one index is used across them.
    List<int64_t> mTrainingBoardEventStatusIdList;
    List<int64_t> turnCountList;
    List<TrainingBoardSourceUnit> statusSourceUnitInfoList;
    List<bool> isOverwrittenList;
};
RECORD(TrainingBoardReward, id, effectType, effectValue, cardOwnerMCharaId, mTrainingBoardEventContentGroupId,
       mTrainingEventId, mTrainingCardId, mTrainingEventRewardId, candidateStatusList, eventSourceUnitInfo,
       statusSourceUnitInfo, isOverwritten, boardEventId, mTrainingBoardEventStatusId, mTrainingSugorokuDiceIdList,
       trainingCard, cardRoleComboList, rewardList, mTrainingBoardEventStatusIdList, turnCountList,
       statusSourceUnitInfoList, isOverwrittenList)

struct TrainingUnionCardReward {
    List<TrainingTrainingCardData> trainingCardList;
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
    CombinationStatusCommon beforeStatus;
    int64_t targetCardGroupType = 0;
    int64_t effectRate = 0;
    TrainingTrainingCardData baseTrainingData;
};
RECORD(TrainingUnionCardReward, trainingCardList, hp, mp, atk, def, spd, tec, param1, param2, param3, param4, param5,
       beforeStatus, targetCardGroupType, effectRate, baseTrainingData)

struct TrainingSlowestParamAddBonus {
    std::string paramName;
    int64_t value = 0;
};
RECORD(TrainingSlowestParamAddBonus, paramName, value)

// The rewards of a training event.
struct TrainingEventReward {
    // One of three large-record macros that name this type: LARGE_RECORD_TABLE ends the header and
    // DEFINE_LARGE_RECORD stands in rewards.cpp. A rename has to reach all of them as well as
    // RECORD.
    LARGE_RECORD(TrainingEventReward)

    int64_t mTrainingEventRewardId = 0;
    int64_t mTrainingEventId = 0;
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
    int64_t condition = 0;
    int64_t conditionByInspire = 0;
    int64_t conditionExceptForInspire = 0;
    int64_t conditionEffectRate = 0;
    int64_t baseConditionEffectRate = 0;
    int64_t exConditionEffectRate = 0;
    bool isConditionFree = false;
    int64_t maxConditionChange = 0;
    int64_t conditionDistributeType = 0;
    int64_t conditionBoardEventStatusId = 0;
    TrainingBoardEventStatusOccurrence boardEventStatus;
    int64_t practiceType = 0;
    int64_t exp = 0;
    List<TrainingPracticeExp> practiceExpList;
    // GetNewBattleSkills doesn't read this list or the next one; it draws on
    // abilityFluctuationList, whose entries also carry the levels before and after.
    List<TrainingAbility> getAbilityMapList;
    List<TrainingAbility> getPointAbilityMapList;
    List<TrainingAbilityFluctuation> abilityFluctuationList;
    List<int64_t> addMCharaIdList;
    int64_t hasAchievedGoal = 0;  // 0: no section has ended; 1: its goal was reached; 2: it was missed
    int64_t turnAddValue = 0;
    int64_t mTrainingConcentrationId = 0;
    int64_t concentrationType = 0;
    List<TrainingInspire> flowInspireList;
    List<TrainingInspire> inspireList;
    List<int64_t> mTrainingCardComboIdList;
    int64_t mTrainingCardRoleComboAssistId = 0;
    bool isCardReward = false;
    bool isGradeUp = false;
    bool isTrainingGradeUp = false;
    bool isConcentrationGradeUp = false;
    bool isConcentrationExtended = false;
    int64_t concentrationExpConditionTier = 0;
    int64_t concentrationExpAddTurn = 0;
    int64_t concentrationExp = 0;
    bool isInspireLevelUp = false;
    int64_t inspireEnhanceRate = 0;
    List<TrainingRewardAdditionHistory> rewardAdditionHistoryList;
    // Same type as sugorokuReward below, and both exist in every TrainingEventReward. The object
    // itself can't tell whether there was a board reward; that has to come from its contents.
    TrainingBoardReward boardReward;
    bool isBoardEventStatusOverwritten = false;
    List<TrainingBoardFestivalPrize> festivalPrizeList;
    TrainingUnionCardReward concentrationUnionCard;
    TrainingBoardReward sugorokuReward;
    TrainingStatusBoostRandomInfo statusBoostRandom;
    List<int64_t> boardItemIdList;
    int64_t diceFixCount = 0;
    List<TrainingSlowestParamAddBonus> slowestParamAddBonusList;
    int64_t pointConvertAddedTurnValue = 0;
    int64_t pointConvertConditionTier = 0;
    int64_t addedTurnPointValue = 0;
    int64_t conditionTierPointValue = 0;
    int64_t pointStatusEffectRate = 0;
    int64_t pointStatusEffectRateLabelType = 0;
    // Two levels of lists: each element is a WrapperIntList, whose numbers are in l.
    List<WrapperIntList> mAbilityTrainingPointStatusList;
    List<PrizeJsonWrap> battlePrizeJsonList;

    // True for 1 and 2, false for 0. A number outside these, such as 3, counts as no section end,
    // so a new ending value would need adding to one of the two tests below.
    bool IsEndSectionReward() const { return IsSuccessSectionReward() || IsFailureSectionReward(); }
    bool IsSuccessSectionReward() const { return hasAchievedGoal == 1; }
    bool IsFailureSectionReward() const { return hasAchievedGoal == 2; }
    // Returns a filtered copy without the entries whose level is 0 or less: levels 0, 2 and -1
    // leave one entry. Calling it in a loop copies the list on each pass.
    List<TrainingAbilityFluctuation> GetNewBattleSkills() const;
};
// All data fields above appear here, in the same order. A new field belongs in both places; one
// added to the struct alone would stay unknown to RECORD.
RECORD(TrainingEventReward, mTrainingEventRewardId, mTrainingEventId, hp, mp, atk, def, spd, tec, param1, param2,
       param3, param4, param5, condition, conditionByInspire, conditionExceptForInspire, conditionEffectRate,
       baseConditionEffectRate, exConditionEffectRate, isConditionFree, maxConditionChange, conditionDistributeType,
       conditionBoardEventStatusId, boardEventStatus, practiceType, exp, practiceExpList, getAbilityMapList,
       getPointAbilityMapList, abilityFluctuationList, addMCharaIdList, hasAchievedGoal, turnAddValue,
       mTrainingConcentrationId, concentrationType, flowInspireList, inspireList, mTrainingCardComboIdList,
       mTrainingCardRoleComboAssistId, isCardReward, isGradeUp, isTrainingGradeUp, isConcentrationGradeUp,
       isConcentrationExtended, concentrationExpConditionTier, concentrationExpAddTurn, concentrationExp,
       isInspireLevelUp, inspireEnhanceRate, rewardAdditionHistoryList, boardReward, isBoardEventStatusOverwritten,
       festivalPrizeList, concentrationUnionCard, sugorokuReward, statusBoostRandom, boardItemIdList, diceFixCount,
       slowestParamAddBonusList, pointConvertAddedTurnValue, pointConvertConditionTier, addedTurnPointValue,
       conditionTierPointValue, pointStatusEffectRate, pointStatusEffectRateLabelType, mAbilityTrainingPointStatusList,
       battlePrizeJsonList)

// The rewards of a coach.
struct TrainingCoachReward {
    int64_t mTrainingCoachRankId = 0;
    int64_t mTrainingEventId = 0;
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
    int64_t condition = 0;
    bool isConditionFree = false;
    int64_t maxConditionChange = 0;
    int64_t exp = 0;
    List<TrainingAbility> getAbilityMapList;
    List<TrainingAbilityFluctuation> abilityFluctuationList;
    List<int64_t> addMCharaIdList;
    int64_t turnAddValue = 0;
    int64_t coachEffectNumber = 0;  // 0 if no coach took part
    int64_t superCoachEffectNumber = 0;  // 0 if no super-coach took part
    int64_t coachCharaEffectType = 0;
    int64_t coachEffectMCharaIdChara = 0;
    int64_t coachEffectMCharaIdSpecialSupport = 0;
    int64_t baseConditionEffectRate = 0;
    int64_t coachConditionEffectRate = 0;
    int64_t superCoachConditionEffectRate = 0;
    List<int64_t> coachMCharaIdList;
    // Per-object data like the ACTIVATION_TYPE fields: read them from the record whose
    // coachCharaEffectType is being tested, since both are 0 in a default one.
    int64_t COACH_CHARA_EFFECT_TYPE_LIBRARY = 0;
    int64_t COACH_CHARA_EFFECT_TYPE_OTHER = 0;

    // The two tests exclude each other: coach 2 with super-coach 1 is a super-coach, coach 2 with
    // super-coach 0 is a coach, and 0 with 0 is neither. A caller who wants both kinds must ask
    // both.
    bool IsCoach() const { return coachEffectNumber >= 1 && !IsSuperCoach(); }
    bool IsSuperCoach() const { return superCoachEffectNumber > 0; }
    int64_t GetEffectNumber() const;  // -1 without a coach
    List<TrainingAbilityFluctuation> GetNewBattleSkills() const;
};
RECORD(TrainingCoachReward, mTrainingCoachRankId, mTrainingEventId, hp, mp, atk, def, spd, tec, param1, param2, param3,
       param4, param5, condition, isConditionFree, maxConditionChange, exp, getAbilityMapList, abilityFluctuationList,
       addMCharaIdList, turnAddValue, coachEffectNumber, superCoachEffectNumber, coachCharaEffectType,
       coachEffectMCharaIdChara, coachEffectMCharaIdSpecialSupport, baseConditionEffectRate, coachConditionEffectRate,
       superCoachConditionEffectRate, coachMCharaIdList, COACH_CHARA_EFFECT_TYPE_LIBRARY, COACH_CHARA_EFFECT_TYPE_OTHER)

struct TrainingGaugeReward {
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
    List<TrainingRewardDetail> rewardList;
    // Read as it stands, with 0 as the default, whereas GetEffectNumber of TrainingCoachReward
    // answers -1 when there is no effect.
    int64_t effectNumber = 0;
};
RECORD(TrainingGaugeReward, hp, mp, atk, def, spd, tec, param1, param2, param3, param4, param5, rewardList,
       effectNumber)

}  // namespace engine_core::networking

// Stands at global scope, after the namespace has closed, as DEFINE_LARGE_RECORD does in
// rewards.cpp, and after the full struct and its RECORD line.
LARGE_RECORD_TABLE(TrainingEventReward)
