#pragma once

#include "platform/record.h"

namespace engine_core::common_data {

enum class ExerciseType : int32_t { Random = -1, BodyTraining, Dash, Lifting, PowerShoot, ImageTraining };
ENUM_NAMES(ExerciseType, Random, BodyTraining, Dash, Lifting, PowerShoot, ImageTraining)

}  // namespace engine_core::common_data
