/*
 * Describes what cards bring to a training, in three tables that refer to the card by mCharaId:
 * abilities, status effects and outer options. The logic is in the status table, whose rows apply
 * from a level, within a period, and either in all trainings or in one scenario. Its finders build
 * on each other, from FindDataOf through FindUnlockedData to
 * GetAdditionCardRoleComboRateMapEntries. They test the period when they are called, so a result
 * that is kept can go out of date.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

// Links a card to an ability at a given level. A card can have many of these rows, since mCharaId
// isn't the id of the row.
struct CharaTrainingAbilityRelationMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t relationType = 0;
    int64_t skillSlotNumber = 0;
    int64_t mAbilityId = 0;
    int64_t abilityLevel = 0;
    int64_t openLevel = 0;
    int64_t openLiberationLevel = 0;
    bool deleteFlg = false;
};
RECORD(CharaTrainingAbilityRelationMasterValueObject, id, mCharaId, relationType, skillSlotNumber, mAbilityId,
       abilityLevel, openLevel, openLiberationLevel, deleteFlg)
MASTER_TABLE(CharaTrainingAbilityRelation)

struct CharaTrainingStatusMasterValueObject {
    int64_t id = 0;
    // 0 for effects that count in all trainings. With any other value FindDataOf skips the row,
    // and FindScenarioBoosts finds it.
    int64_t mTrainingScenarioId = 0;
    // Splits a card's rows into two series of levels. The best row is picked in each series
    // separately, so a unique row doesn't replace an ordinary one.
    bool isUnique = false;
    std::string uniqueName;
    // FindScenarioBoosts doesn't filter by this, so its result can mix the rows of several cards.
    int64_t mCharaId = 0;
    // The owner's level from which the row applies. FindUnlockedData returns a single row, so a
    // higher row replaces the lower ones and has to carry the full values, not just the gain over
    // the row before.
    int64_t level = 0;
    // Forms the period together with endAt. If the highest row is outside its period,
    // FindUnlockedData falls back to a lower row that is inside.
    ServerDate startAt;
    ServerDate endAt;
    bool deleteFlg = false;
    List<int64_t> typeList;
    List<int64_t> valueList;
    // Fields with Map in their names are text and have to be parsed before use.
    std::string firstParamAddMap;
    std::string practiceParamAddMap;
    int64_t practiceParamEnhanceRate = 0;
    int64_t battleParamEnhanceRate = 0;
    int64_t conditionDiscountPractice = 0;
    int64_t conditionDiscountFusion = 0;
    int64_t rarePracticeEnhanceRate = 0;
    int64_t skillLevelUp = 0;
    int64_t practiceLevelEnhance = 0;
    int64_t popRateUp = 0;
    int64_t specialRateUp = 0;
    int64_t conditionRecoverUp = 0;
    int64_t eventStatusEnhanceRate = 0;
    int64_t practiceExpEnhanceRate = 0;
    std::string battleParamEnhanceMap;
    std::string eventStatusEnhanceMap;
    std::string conditionEffectGradeUpMapOnType;
    std::string practiceParamAddBonusMap;
    std::string practiceParamEnhanceMapOnType;
    std::string rarePracticeEnhanceRateMapOnType;
    std::string popRateEnhanceMapOnType;
    std::string firstMTrainingEventRewardIdList;
    int64_t conditionEffectGradeUpRate = 0;
    std::string practiceParamRateMap;
    int64_t conditionDiscountRate = 0;
    std::string practiceConcentrationEnhanceRateMapOnGrade;
    std::string practiceConcentrationEnhanceRateMap;
    std::string concentrationEnhanceRateMapOnGrade;
    std::string concentrationEnhanceRateMap;
    int64_t inspireEnhanceRate = 0;
    std::string correctionEnhanceRateMap;
    std::string firstParamRateMap;
    std::string firstParamAddRateMap;
    std::string practiceParamRateBonusMap;
    int64_t getAbilityEnhanceRate = 0;
    int64_t practiceSkillLevelUpRate = 0;
    std::string eventStatusParamAddMap;
    int64_t eventSkillLevelUpRate = 0;
    int64_t concentrationEnhanceRate = 0;
    int64_t traineeJoinBonusEnhanceRate = 0;
    int64_t coachEnhanceRate = 0;
    std::string coachEnhanceRateMapOnType;
    int64_t highRankCoachRate = 0;
    int64_t coachRewardEnhanceRate = 0;
    int64_t entireCoachRewardEnhanceRate = 0;
    int64_t trainingPointEnhanceRate = 0;
    int64_t trainingPointLevelCostDiscountRate = 0;
    int64_t handResetCostDiscountRate = 0;
    std::string coachStatusEnhanceRateMap;
    std::string entireCoachStatusEnhanceRateMap;
    std::string additionConditionEffectGradeUpMapOnType;
    // This and the next three fields are text, although their names sound like single numbers.
    std::string addConcentrationExp;
    std::string addConcentrationExpRate;
    std::string addConcentrationTotalExpRate;
    std::string additionBoardItemRate;
    std::string afterPracticeParamRateMap;
    std::string practiceSlowestParamEnhanceMap;
    std::string afterPracticeParamAddMap;
    int64_t trainingGaugeTriggerValueRate = 0;
    int64_t boardItemEnhanceRate = 0;
    int64_t sugorokuEventEnhanceRate = 0;
    int64_t trainingCardStatusInvokeCount = 0;
    // ParseCardRoleComboRates reads this text anew on each request, as the row doesn't keep the
    // parsed form.
    std::string additionCardRoleComboRateMap;
    std::string getSugorokuDiceRoleComboMap;
    List<int64_t> diceFixCountList;
    List<int64_t> mTrainingCardIdList;
    std::string gaugeInvokeStatusRateUpList;

    // Tells that the row is tied to a scenario, but not to which one. Callers that need a certain
    // scenario have to compare the id.
    bool IsScenarioBoostTarget() const { return mTrainingScenarioId != 0; }
    // Depends on the time, so the same row can give different answers in two calls.
    bool IsInPeriod() const;
};
// Follows the order of the struct, where deleteFlg stands before the effects and not at the end as
// in the other rows.
RECORD(CharaTrainingStatusMasterValueObject, id, mTrainingScenarioId, isUnique, uniqueName, mCharaId, level, startAt,
       endAt, deleteFlg, typeList, valueList, firstParamAddMap, practiceParamAddMap, practiceParamEnhanceRate,
       battleParamEnhanceRate, conditionDiscountPractice, conditionDiscountFusion, rarePracticeEnhanceRate,
       skillLevelUp, practiceLevelEnhance, popRateUp, specialRateUp, conditionRecoverUp, eventStatusEnhanceRate,
       practiceExpEnhanceRate, battleParamEnhanceMap, eventStatusEnhanceMap, conditionEffectGradeUpMapOnType,
       practiceParamAddBonusMap, practiceParamEnhanceMapOnType, rarePracticeEnhanceRateMapOnType,
       popRateEnhanceMapOnType, firstMTrainingEventRewardIdList, conditionEffectGradeUpRate, practiceParamRateMap,
       conditionDiscountRate, practiceConcentrationEnhanceRateMapOnGrade, practiceConcentrationEnhanceRateMap,
       concentrationEnhanceRateMapOnGrade, concentrationEnhanceRateMap, inspireEnhanceRate, correctionEnhanceRateMap,
       firstParamRateMap, firstParamAddRateMap, practiceParamRateBonusMap, getAbilityEnhanceRate,
       practiceSkillLevelUpRate, eventStatusParamAddMap, eventSkillLevelUpRate, concentrationEnhanceRate,
       traineeJoinBonusEnhanceRate, coachEnhanceRate, coachEnhanceRateMapOnType, highRankCoachRate,
       coachRewardEnhanceRate, entireCoachRewardEnhanceRate, trainingPointEnhanceRate,
       trainingPointLevelCostDiscountRate, handResetCostDiscountRate, coachStatusEnhanceRateMap,
       entireCoachStatusEnhanceRateMap, additionConditionEffectGradeUpMapOnType, addConcentrationExp,
       addConcentrationExpRate, addConcentrationTotalExpRate, additionBoardItemRate, afterPracticeParamRateMap,
       practiceSlowestParamEnhanceMap, afterPracticeParamAddMap, trainingGaugeTriggerValueRate, boardItemEnhanceRate,
       sugorokuEventEnhanceRate, trainingCardStatusInvokeCount, additionCardRoleComboRateMap,
       getSugorokuDiceRoleComboMap, diceFixCountList, mTrainingCardIdList, gaugeInvokeStatusRateUpList)
MASTER_TABLE_WITH(CharaTrainingStatus) {
    using Rows = List<Ref<const CharaTrainingStatusMasterObject>>;

    // The rows with the card's effects in all trainings, the lowest level first.
    Rows FindDataOf(int64_t cardMId, bool isUnique) const;
    // The row with the highest level that the owner has reached; null below the first.
    Ref<const CharaTrainingStatusMasterObject> FindUnlockedData(int64_t cardMId, int64_t ownerLevel, bool isUnique)
        const;
    // The rows with effects that cards only have in this scenario.
    Rows FindScenarioBoosts(int64_t scenarioMId) const;
    // The rates from the unlocked ordinary row and the unlocked unique row together; empty if the
    // owner has reached neither.
    CardRoleComboRates GetAdditionCardRoleComboRateMapEntries(int64_t cardMId, int64_t ownerLevel) const;
};

// Unlike a status row, which only has a level to start from, a row here names both ends of its
// range of levels.
struct CharaTrainingStatusOuterOptionMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    bool isUnique = false;
    int64_t levelMin = 0;
    int64_t levelMax = 0;
    int64_t optionNumber = 0;
    int64_t optionValue = 0;
    int64_t optionValueEachLevel = 0;
    bool deleteFlg = false;
};
RECORD(CharaTrainingStatusOuterOptionMasterValueObject, id, mCharaId, isUnique, levelMin, levelMax, optionNumber,
       optionValue, optionValueEachLevel, deleteFlg)
MASTER_TABLE(CharaTrainingStatusOuterOption)

}  // namespace engine_core::master_data
