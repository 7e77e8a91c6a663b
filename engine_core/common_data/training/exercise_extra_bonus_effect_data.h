#pragma once

#include "engine_core/common_data/training/exercise_type.h"

namespace engine_core::common_data {

// An exercise that may give more than usual.
struct ExerciseExtraBonusEffectData {
    ExerciseType targetExerciseType = ExerciseType::Random;
    int64_t upgradeAmount = 0;
    // The chance that the bonus occurs, in ten-thousandths.
    int64_t occurRate = 0;
};

}  // namespace engine_core::common_data
