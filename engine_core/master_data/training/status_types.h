/*
 * Describes the rows of the master tables for training points, random status boosts and the types
 * of training effects. Each struct holds one row, the RECORD line after it lists the row's fields,
 * and a table macro declares the table, which the .cpp then defines. Rows refer to each other by
 * plain numbers: a training point names a group of levels, and a level names a group of effects.
 * Nothing here checks that a matching row exists, so code that follows such a number has to expect
 * none.
 */
#pragma once

#include "engine_core/common_data/characters/character_status_type.h"
#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

// Its group numbers for reset costs and for levels occur under the same names in the tables below.
// Many rows there can carry one group number, so don't look it up as an id.
struct TrainingPointMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    int64_t mTrainingPointConvertGroup = 0;
    int64_t mTrainingPointHandResetCostGroup = 0;
    int64_t mTrainingPointStatusLevelGroup = 0;
    int64_t mTrainingPointStatusAdditionGroup = 0;
    bool enabledStatusEffectChara = false;
    bool deleteFlg = false;
};
// The list repeats the struct's fields in the same order. Change a field in both places.
RECORD(TrainingPointMasterValueObject, id, adminName, mTrainingPointConvertGroup, mTrainingPointHandResetCostGroup,
       mTrainingPointStatusLevelGroup, mTrainingPointStatusAdditionGroup, enabledStatusEffectChara, deleteFlg)
MASTER_TABLE(TrainingPoint)

struct TrainingPointHandResetCostMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingPointHandResetCostGroup = 0;
    int64_t count = 0;
    int64_t costValue = 0;
    bool deleteFlg = false;
};
RECORD(TrainingPointHandResetCostMasterValueObject, id, mTrainingPointHandResetCostGroup, count, costValue, deleteFlg)
MASTER_TABLE(TrainingPointHandResetCost)

struct TrainingPointStatusEffectMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingPointStatusEffectGroup = 0;
    int64_t additionEffectGroup = 0;
    std::string name;
    std::string description;
    int64_t imageId = 0;
    int64_t type = 0;
    List<int64_t> typeList;
    List<int64_t> valueList;
    int64_t effectRate = 0;
    // This cell and the next three stay raw text, unlike the two lists above. Whoever reads them
    // has to parse them first and to cope with the empty default.
    std::string practiceParamRateMap;
    std::string practiceParamAddMap;
    std::string getAbilityCountMap;
    std::string displayTypeRateJson;
    int64_t displayPriority = 0;
    bool displayFlg = false;
    bool deleteFlg = false;
};
RECORD(TrainingPointStatusEffectMasterValueObject, id, mTrainingPointStatusEffectGroup, additionEffectGroup, name,
       description, imageId, type, typeList, valueList, effectRate, practiceParamRateMap, practiceParamAddMap,
       getAbilityCountMap, displayTypeRateJson, displayPriority, displayFlg, deleteFlg)
MASTER_TABLE(TrainingPointStatusEffect)

struct TrainingPointStatusEffectCharaMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mCharaId = 0;
    int64_t level = 0;
    int64_t mTrainingPointStatusEffectGroup = 0;
    int64_t maxInvokeCount = 0;
    int64_t priority = 0;
    int64_t imageId = 0;
    bool deleteFlg = false;
};
RECORD(TrainingPointStatusEffectCharaMasterValueObject, id, name, mCharaId, level, mTrainingPointStatusEffectGroup,
       maxInvokeCount, priority, imageId, deleteFlg)
MASTER_TABLE(TrainingPointStatusEffectChara)

struct TrainingPointStatusLevelMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingPointStatusLevelGroup = 0;
    int64_t level = 0;
    int64_t costValue = 0;
    // Leads on from a level to its effects. TrainingPointStatusEffectChara has the same field, so
    // levels and characters refer to effects in the same way.
    int64_t mTrainingPointStatusEffectGroup = 0;
    bool deleteFlg = false;
};
RECORD(TrainingPointStatusLevelMasterValueObject, id, mTrainingPointStatusLevelGroup, level, costValue,
       mTrainingPointStatusEffectGroup, deleteFlg)
MASTER_TABLE(TrainingPointStatusLevel)

struct TrainingStatusBoostRandomMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingStatusBoostRandomCategoryId = 0;
    int64_t boostRate = 0;
    int64_t weightWeak = 0;
    int64_t weightStrong = 0;
    bool deleteFlg = false;
};
RECORD(TrainingStatusBoostRandomMasterValueObject, id, mTrainingStatusBoostRandomCategoryId, boostRate, weightWeak,
       weightStrong, deleteFlg)
MASTER_TABLE(TrainingStatusBoostRandom)

struct TrainingStatusBoostRandomRelationMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    // TrainingStatusBoostRandom carries the same category number, so this row joins a scenario to
    // boosts. A scenario with two categories needs two rows here.
    int64_t mTrainingStatusBoostRandomCategoryId = 0;
    bool deleteFlg = false;
};
RECORD(TrainingStatusBoostRandomRelationMasterValueObject, id, mTrainingScenarioId,
       mTrainingStatusBoostRandomCategoryId, deleteFlg)
MASTER_TABLE(TrainingStatusBoostRandomRelation)

struct TrainingStatusTypeDetailMasterValueObject {
    // The status that the effect raises. No value if it does something else.
    Optional<common_data::CharacterStatusType> StatusType() const;
    // Whether the value is a rate in ten-thousandths, and not a number of points.
    bool IsRate() const { return valueType == 2; }

    int64_t id = 0;
    int64_t mTrainingStatusTypeDetailCategoryId = 0;
    // FindByType searches for this number. It is separate from both id and paramType.
    int64_t type = 0;
    std::string name;
    // IsRate() tests for 2 alone. With 2, a value of 500 means 5 percent; with another number,
    // even the default 0, it means 500 points.
    int64_t valueType = 0;
    int64_t iconId = 0;
    int64_t buffIconId = 0;
    int64_t boardEventEffectViewType = 0;
    // Counts the statuses from 1, so the default 0 stands for none. Read it through StatusType(),
    // because a direct cast would be off by one.
    int64_t paramType = 0;
    bool isUsedAsTrainerStatus = false;
    std::string description;
    bool isDisplayAggregatedEffect = false;
    std::string aggregatedEffectName;
    int64_t displayPriority = 0;
    bool deleteFlg = false;
};
RECORD(TrainingStatusTypeDetailMasterValueObject, id, mTrainingStatusTypeDetailCategoryId, type, name, valueType,
       iconId, buffIconId, boardEventEffectViewType, paramType, isUsedAsTrainerStatus, description,
       isDisplayAggregatedEffect, aggregatedEffectName, displayPriority, deleteFlg)
MASTER_TABLE_WITH(TrainingStatusTypeDetail) {
    // Belongs to the table's container and not to a row, since it has to search all rows.
    Ref<const TrainingStatusTypeDetailMasterObject> FindByType(int64_t type) const;
};

struct TrainingStatusTypeDetailCategoryMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t displayPriority = 0;
    int64_t detailCategoryId = 0;
    int64_t targetType = 0;
    bool deleteFlg = false;
};
RECORD(TrainingStatusTypeDetailCategoryMasterValueObject, id, name, displayPriority, detailCategoryId, targetType,
       deleteFlg)
MASTER_TABLE(TrainingStatusTypeDetailCategory)

}  // namespace engine_core::master_data
