/*
 * Describes the rows of the tables for battles in a training and for coach ranks. They are plain
 * values that start as zero, false or empty, and RECORD repeats the names of the fields. Ids of
 * other rows are stored as numbers, so those rows must be looked up separately.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct TrainingBattleMasterValueObject {
    int64_t id = 0;
    std::string name;
    // The record doesn't tie the length of this list to those of the number lists, so check them
    // before pairing entries by index.
    List<int64_t> mCharaNpcIdListEnemy;
    List<int64_t> roleNumberList;
    List<int64_t> unitNumberList;
    // Kept as text; the record doesn't parse it.
    std::string inspireLevelRateJson;
    int64_t mBattleWarFieldId = 0;
    int64_t mDeckTacticsId = 0;
    int64_t battleSecond = 0;
    int64_t battleType = 0;
    List<int64_t> mBattleEffectSettingIdList;
    int64_t mBattleFbDeckFormationId = 0;
    List<int64_t> dutyNumberList;
    bool deleteFlg = false;
};
RECORD(TrainingBattleMasterValueObject, id, name, mCharaNpcIdListEnemy, roleNumberList, unitNumberList,
       inspireLevelRateJson, mBattleWarFieldId, mDeckTacticsId, battleSecond, battleType, mBattleEffectSettingIdList,
       mBattleFbDeckFormationId, dutyNumberList, deleteFlg)
MASTER_TABLE(TrainingBattle)

struct TrainingBattleAdditionalRewardMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    std::string conditionParam;
    // Text, so it is compared with strings, while `value` below is a number.
    std::string operationType;
    int64_t value = 0;
    std::string paramEnhanceMap;
    bool deleteFlg = false;
};
RECORD(TrainingBattleAdditionalRewardMasterValueObject, id, mTrainingScenarioId, conditionParam, operationType, value,
       paramEnhanceMap, deleteFlg)
MASTER_TABLE(TrainingBattleAdditionalReward)

struct TrainingBattleAllyNpcMasterValueObject {
    int64_t id = 0;
    // FindRow takes the row's own `id`, not this one. To get the `mCharaNpcId` for a character,
    // search the rows by this field.
    int64_t mCharaId = 0;
    int64_t mCharaNpcId = 0;
    bool deleteFlg = false;
};
RECORD(TrainingBattleAllyNpcMasterValueObject, id, mCharaId, mCharaNpcId, deleteFlg)
MASTER_TABLE(TrainingBattleAllyNpc)

struct TrainingBattleCorrectionMasterValueObject {
    int64_t id = 0;
    int64_t type = 0;
    // Only a lower bound is stored, so the row alone doesn't tell where its range ends.
    int64_t thresholdMin = 0;
    int64_t rate = 0;
    bool deleteFlg = false;
};
RECORD(TrainingBattleCorrectionMasterValueObject, id, type, thresholdMin, rate, deleteFlg)
MASTER_TABLE(TrainingBattleCorrection)

struct TrainingCoachRankMasterValueObject {
    int64_t id = 0;
    int64_t stepNumber = 0;
    int64_t rank = 0;
    int64_t rate = 0;
    int64_t isHigh = 0;
    int64_t effectNumber = 0;
    int64_t conditionEffectMin = 0;
    int64_t conditionEffectMax = 0;
    bool deleteFlg = false;
};
RECORD(TrainingCoachRankMasterValueObject, id, stepNumber, rank, rate, isHigh, effectNumber, conditionEffectMin,
       conditionEffectMax, deleteFlg)
MASTER_TABLE(TrainingCoachRank)

}  // namespace engine_core::master_data
