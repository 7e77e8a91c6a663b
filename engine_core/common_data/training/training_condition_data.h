/*
 * Keeps a condition value together with the thresholds found for it; `Of` fills in both from one
 * value.
 */
#pragma once

#include "engine_core/common_data/configs/client_system_config.h"

namespace engine_core::common_data {

// The trainee's present condition.
struct TrainingConditionData {
    int64_t conditionValue = 0;
    TrainingConditionStateThresholdData thresholdData;

    static TrainingConditionData Of(int64_t conditionValue);
};

}  // namespace engine_core::common_data
