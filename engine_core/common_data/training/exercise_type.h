/*
 * Numbers the practice types from 0, with -1 for `Random`.
 */
#pragma once

#include "platform/record.h"

namespace engine_core::common_data {

ENUM(ExerciseType, Random = -1, BodyTraining, Dash, Lifting, PowerShoot, ImageTraining)

}  // namespace engine_core::common_data
