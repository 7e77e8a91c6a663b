/*
 * Looks up the thresholds for a condition value in the client's system config and returns both
 * together.
 */
#include "engine_core/common_data/training/training_condition_data.h"

namespace engine_core::common_data {

TrainingConditionData TrainingConditionData::Of(int64_t conditionValue) {
    const auto& config = ClientSystemConfigManager::Instance().ConfigData()->trainingData;
    return {conditionValue, config.GetConditionStateThresholdData(conditionValue)};
}

}  // namespace engine_core::common_data
