/*
 * Describes the rows for events on a training board, their contents and their statuses. The tables
 * are joined by ids: TrainingBoardEventChara names an event, an event names a fork group, and
 * TrainingBoardEventContent names a status. The fields whose names end in Map or Json are text,
 * and so are some that end in List, while others are real lists, so look at the type before using
 * one. Nothing here parses the text or looks up an id.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct TrainingBoardEventMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string adminName;
    std::string displayName;
    std::string description;
    int64_t searchType = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t mTrainingUnitId = 0;
    int64_t mTrainingBoardEventCategoryId = 0;
    // By its name an id of TrainingBoardEventForkGroup, which has a `rate` of its own besides the
    // one in this row.
    int64_t mTrainingBoardEventForkGroupId = 0;
    int64_t conditionTierMin = 0;
    int64_t conditionTierMax = 0;
    int64_t priority = 0;
    // The rates in these rows are int64_t, so dividing one by a larger integer loses it: 25 / 100
    // is 0, not 0.25.
    int64_t rate = 0;
    int64_t effectType = 0;
    int64_t masterId = 0;
    int64_t cardOwnerMCharaId = 0;
    int64_t effectValue = 0;
    std::string effectJson;
    int64_t imageId = 0;
    int64_t effectNumber = 0;
    int64_t rarity = 0;
    int64_t suddenRate = 0;
    bool canRepeat = false;
    // Text in spite of its name, unlike `typeList` in TrainingBoardEventStatus, so it has to be
    // split before use.
    std::string excludedTurnList;
    bool isPreserved = false;
    int64_t sourceType = 0;
    int64_t overwritePriority = 0;
    // Text, so comparing two of these directly goes by characters, and "10" comes before "9".
    std::string lotteryOrder;
    std::string occurrenceCountRateJson;
    bool deleteFlg = false;
};
RECORD(TrainingBoardEventMasterValueObject, id, name, adminName, displayName, description, searchType,
       mTrainingScenarioId, mTrainingUnitId, mTrainingBoardEventCategoryId, mTrainingBoardEventForkGroupId,
       conditionTierMin, conditionTierMax, priority, rate, effectType, masterId, cardOwnerMCharaId, effectValue,
       effectJson, imageId, effectNumber, rarity, suddenRate, canRepeat, excludedTurnList, isPreserved, sourceType,
       overwritePriority, lotteryOrder, occurrenceCountRateJson, deleteFlg)
MASTER_TABLE(TrainingBoardEvent)

struct TrainingBoardEventCharaMasterValueObject {
    int64_t id = 0;
    // To find the rows of a character, search by this field; FindRow takes the row's own `id`.
    int64_t mCharaId = 0;
    int64_t joinType = 0;
    int64_t level = 0;
    int64_t mTrainingBoardEventId = 0;
    bool deleteFlg = false;
};
RECORD(TrainingBoardEventCharaMasterValueObject, id, mCharaId, joinType, level, mTrainingBoardEventId, deleteFlg)
MASTER_TABLE(TrainingBoardEventChara)

struct TrainingBoardEventContentMasterValueObject {
    int64_t id = 0;
    // By its name the id of a group, so several rows may share a value. It can't replace `id` as
    // the key of a row.
    int64_t mTrainingBoardEventContentGroupId = 0;
    int64_t mTrainingUnitId = 0;
    int64_t mTrainingBoardEventStatusId = 0;
    int64_t rate = 0;
    // An amount and, in the next field, its maximum. The record doesn't apply the limit itself.
    int64_t additionEffectValue = 0;
    int64_t additionEffectMaxValue = 0;
    bool deleteFlg = false;
};
RECORD(TrainingBoardEventContentMasterValueObject, id, mTrainingBoardEventContentGroupId, mTrainingUnitId,
       mTrainingBoardEventStatusId, rate, additionEffectValue, additionEffectMaxValue, deleteFlg)
MASTER_TABLE(TrainingBoardEventContent)

struct TrainingBoardEventForkGroupMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string adminName;
    int64_t rate = 0;
    bool deleteFlg = false;
};
RECORD(TrainingBoardEventForkGroupMasterValueObject, id, name, adminName, rate, deleteFlg)
MASTER_TABLE(TrainingBoardEventForkGroup)

struct TrainingBoardEventStatusMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string adminName;
    // Nothing keeps this list and `valueList` at the same length, so check both before using one
    // index for the two.
    List<int64_t> typeList;
    List<int64_t> valueList;
    int64_t groupNumber = 0;
    int64_t overwritePriority = 0;
    std::string firstParamAddMap;
    int64_t battleParamEnhanceRate = 0;
    // Easily confused with `rarePracticeEnhanceRateMapOnType`: this is one number, the other is
    // text. `conditionEffectGradeUpRate` and `concentrationEnhanceRate` have a similar
    // counterpart.
    int64_t rarePracticeEnhanceRate = 0;
    std::string conditionEffectGradeUpMapOnType;
    std::string practiceParamAddBonusMap;
    std::string practiceParamEnhanceMapOnType;
    std::string rarePracticeEnhanceRateMapOnType;
    std::string popRateEnhanceMapOnType;
    std::string firstMTrainingEventRewardIdList;
    int64_t conditionEffectGradeUpRate = 0;
    // `afterPracticeParamRateMap` differs from this only by its prefix and has the same type, so
    // the compiler won't notice if the two are mixed up.
    std::string practiceParamRateMap;
    int64_t conditionDiscountRate = 0;
    std::string concentrationEnhanceRateMap;
    int64_t inspireEnhanceRate = 0;
    int64_t concentrationEnhanceRate = 0;
    std::string coachEnhanceRateMapOnType;
    int64_t entireCoachRewardEnhanceRate = 0;
    int64_t conditionRecoverUp = 0;
    int64_t additionBoardItemRate = 0;
    std::string afterPracticeParamRateMap;
    std::string practiceSlowestParamEnhanceMap;
    std::string afterPracticeParamAddMap;
    int64_t boardItemEnhanceRate = 0;
    int64_t sugorokuEventEnhanceRate = 0;
    int64_t trainingCardStatusInvokeCount = 0;
    // Already a list of numbers, unlike the maps around it, which are text.
    List<int64_t> diceFixCountList;
    std::string additionCardRoleComboRateMap;
    std::string description;
    int64_t imageId = 0;
    int64_t effectType = 0;
    int64_t rarity = 0;
    int64_t effectNumber = 0;
    bool deleteFlg = false;
};
RECORD(TrainingBoardEventStatusMasterValueObject, id, name, adminName, typeList, valueList, groupNumber,
       overwritePriority, firstParamAddMap, battleParamEnhanceRate, rarePracticeEnhanceRate,
       conditionEffectGradeUpMapOnType, practiceParamAddBonusMap, practiceParamEnhanceMapOnType,
       rarePracticeEnhanceRateMapOnType, popRateEnhanceMapOnType, firstMTrainingEventRewardIdList,
       conditionEffectGradeUpRate, practiceParamRateMap, conditionDiscountRate, concentrationEnhanceRateMap,
       inspireEnhanceRate, concentrationEnhanceRate, coachEnhanceRateMapOnType, entireCoachRewardEnhanceRate,
       conditionRecoverUp, additionBoardItemRate, afterPracticeParamRateMap, practiceSlowestParamEnhanceMap,
       afterPracticeParamAddMap, boardItemEnhanceRate, sugorokuEventEnhanceRate, trainingCardStatusInvokeCount,
       diceFixCountList, additionCardRoleComboRateMap, description, imageId, effectType, rarity, effectNumber,
       deleteFlg)
MASTER_TABLE(TrainingBoardEventStatus)

}  // namespace engine_core::master_data
