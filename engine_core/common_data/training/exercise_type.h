#pragma once

#include <cstdint>

namespace engine_core::common_data {

enum class ExerciseType : int32_t { Random = -1, BodyTraining, Dash, Lifting, PowerShoot, ImageTraining };

}  // namespace engine_core::common_data
