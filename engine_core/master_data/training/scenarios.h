/*
 * Describes the rows that set up a training scenario, and the units of characters used in
 * training. The scenario row holds the general settings, and the tables for fixed cards,
 * difficulties, bonuses and sub actions add to it, pointing back by mTrainingScenarioId. Units
 * stand apart: a unit row is joined to its elements by mTrainingUnitId. A scenario is thus spread
 * over several tables, and a new one may need rows in more than one of them.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct TrainingScenarioMasterValueObject {
    int64_t id = 0;
    std::string name;
    // Points to another row of this same table. Code that follows it upwards needs a point at
    // which to stop, such as an id that isn't found.
    int64_t parentMTrainingScenarioId = 0;
    int64_t type = 0;
    int64_t trainingTurn = 0;
    int64_t requiredStamina = 0;
    // Text in spite of its name, unlike the list of numbers in TrainingScenarioCardFix.
    std::string commonMTrainingCardIdList;
    int64_t trustExpRate = 0;
    int64_t intentionalEventCount = 0;
    int64_t practiceMEnhanceId = 0;
    std::string mCharaVariableConditionIdListForConditionEffect;
    std::string mCharaVariableConditionIdListForInspireExp;
    int64_t mSystemLockSystemNumber = 0;
    std::string useStatusList;
    // A string, although the imageId of a practice card is a number.
    std::string imageId;
    std::string description;
    std::string goalDescription;
    std::string bgmCueNameList;
    // A number and not a bool, as is enabledTrainingAuto below. Compare with 0 and not with true,
    // which would match 1 alone.
    int64_t isTutorial = 0;
    int64_t mTrainingPointId = 0;
    int64_t enabledTrainingAuto = 0;
    ServerDate startAt;
    ServerDate endAt;
    // A start of its own for automatic training, with no matching end. It is separate from
    // startAt, so the two can be different days.
    ServerDate trainingAutoStartAt;
    int64_t mDeckFormatId = 0;
    int64_t concentrationMTrainingPointConvertGroup = 0;
    int64_t defaultDiceFixCount = 0;
    int64_t maxDiceFixCount = 0;
    // Refers to groups and not to rows: one entry here can stand for several rows of
    // TrainingGaugeEffect.
    List<int64_t> mTrainingGaugeGroupIdList;
    int64_t defaultMTrainingSugorokuDiceGroupId = 0;
    int64_t supplyMTrainingSugorokuDiceGroupId = 0;
    bool deleteFlg = false;
};
RECORD(TrainingScenarioMasterValueObject, id, name, parentMTrainingScenarioId, type, trainingTurn, requiredStamina,
       commonMTrainingCardIdList, trustExpRate, intentionalEventCount, practiceMEnhanceId,
       mCharaVariableConditionIdListForConditionEffect, mCharaVariableConditionIdListForInspireExp,
       mSystemLockSystemNumber, useStatusList, imageId, description, goalDescription, bgmCueNameList, isTutorial,
       mTrainingPointId, enabledTrainingAuto, startAt, endAt, trainingAutoStartAt, mDeckFormatId,
       concentrationMTrainingPointConvertGroup, defaultDiceFixCount, maxDiceFixCount, mTrainingGaugeGroupIdList,
       defaultMTrainingSugorokuDiceGroupId, supplyMTrainingSugorokuDiceGroupId, deleteFlg)
MASTER_TABLE(TrainingScenario)

struct TrainingScenarioCardFixMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t turn = 0;
    // The cards for one turn of one scenario. Another turn needs a row of its own, even if its
    // cards are the same.
    List<int64_t> mTrainingCardIdList;
    bool deleteFlg = false;
};
RECORD(TrainingScenarioCardFixMasterValueObject, id, mTrainingScenarioId, turn, mTrainingCardIdList, deleteFlg)
MASTER_TABLE(TrainingScenarioCardFix)

struct TrainingScenarioDifficultyMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    // Together with the scenario, this is what joins a difficulty to its attributes, which don't
    // hold its id. A change of level here has to be made in the attribute rows too.
    int64_t difficultyLevel = 0;
    std::string name;
    int64_t visualNumber = 0;
    bool deleteFlg = false;
};
RECORD(TrainingScenarioDifficultyMasterValueObject, id, mTrainingScenarioId, difficultyLevel, name, visualNumber,
       deleteFlg)
MASTER_TABLE(TrainingScenarioDifficulty)

struct TrainingScenarioDifficultyAttributeMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t difficultyLevel = 0;
    int64_t attributeType = 0;
    // The name doesn't say which table the id belongs to, so read it together with attributeType.
    // The same number can stand for different things under different types.
    int64_t attributeId = 0;
    int64_t attributeValue = 0;
    bool deleteFlg = false;
};
RECORD(TrainingScenarioDifficultyAttributeMasterValueObject, id, mTrainingScenarioId, difficultyLevel, attributeType,
       attributeId, attributeValue, deleteFlg)
MASTER_TABLE(TrainingScenarioDifficultyAttribute)

struct TrainingScenarioStatusBonusMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t type = 0;
    // A bonus has its own dates below, apart from those of the scenario, so a scenario that is
    // open may still have a bonus that is not.
    int64_t enhanceRate = 0;
    ServerDate startAt;
    ServerDate endAt;
    bool deleteFlg = false;
};
RECORD(TrainingScenarioStatusBonusMasterValueObject, id, mTrainingScenarioId, type, enhanceRate, startAt, endAt,
       deleteFlg)
MASTER_TABLE(TrainingScenarioStatusBonus)

struct TrainingScenarioSubActionMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t actionType = 0;
    int64_t maxCount = 0;
    // The cost is spread over three lists: types, ids and values. If they are read by index, an
    // entry added to one must be added to the other two at the same place.
    List<int64_t> costTypeList;
    List<int64_t> masterIdCostList;
    List<int64_t> valueCostList;
    bool deleteFlg = false;
};
RECORD(TrainingScenarioSubActionMasterValueObject, id, mTrainingScenarioId, actionType, maxCount, costTypeList,
       masterIdCostList, valueCostList, deleteFlg)
MASTER_TABLE(TrainingScenarioSubAction)

struct TrainingUnitMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    // Held apart from the elements, so adding or removing an element row doesn't change this
    // number.
    int64_t requireCount = 0;
    bool deleteFlg = false;
};
RECORD(TrainingUnitMasterValueObject, id, name, type, requireCount, deleteFlg)
MASTER_TABLE(TrainingUnit)

struct TrainingUnitElementMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingUnitId = 0;
    int64_t joinType = 0;
    int64_t type = 0;
    // As with attributeId, the table isn't named. Read type first, since an id from one table may
    // also exist in another.
    int64_t masterId = 0;
    int64_t minLevel = 0;
    bool deleteFlg = false;
};
RECORD(TrainingUnitElementMasterValueObject, id, mTrainingUnitId, joinType, type, masterId, minLevel, deleteFlg)
MASTER_TABLE(TrainingUnitElement)

}  // namespace engine_core::master_data
