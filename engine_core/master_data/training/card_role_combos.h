#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct TrainingCardRoleComboMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    int64_t calculationType = 0;
    int64_t bonusValue = 0;
    int64_t mTrainingBoardEventStatusId = 0;
    int64_t rarity = 0;
    std::string description;
    int64_t upgradeMetricPriority = 0;
    int64_t animationType = 0;
    bool isAutoModelCanceled = false;
    List<int64_t> mTrainingCardIdList;
    bool deleteFlg = false;
};
RECORD(TrainingCardRoleComboMasterValueObject, id, name, type, calculationType, bonusValue, mTrainingBoardEventStatusId,
       rarity, description, upgradeMetricPriority, animationType, isAutoModelCanceled, mTrainingCardIdList, deleteFlg)
MASTER_TABLE(TrainingCardRoleCombo)

struct TrainingCardRoleComboConditionMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingCardRoleComboId = 0;
    List<int64_t> practiceTypeList;
    List<int64_t> mCharaIdList;
    bool deleteFlg = false;
};
RECORD(TrainingCardRoleComboConditionMasterValueObject, id, mTrainingCardRoleComboId, practiceTypeList, mCharaIdList,
       deleteFlg)
MASTER_TABLE(TrainingCardRoleComboCondition)

struct TrainingCardRoleComboMetricMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t metricType = 0;
    int64_t weakMinScoreDiff = 0;
    int64_t mediumMinScoreDiff = 0;
    int64_t strongMinScoreDiff = 0;
    std::string weights;
    bool deleteFlg = false;
};
RECORD(TrainingCardRoleComboMetricMasterValueObject, id, mTrainingScenarioId, metricType, weakMinScoreDiff,
       mediumMinScoreDiff, strongMinScoreDiff, weights, deleteFlg)
MASTER_TABLE(TrainingCardRoleComboMetric)

}  // namespace engine_core::master_data
