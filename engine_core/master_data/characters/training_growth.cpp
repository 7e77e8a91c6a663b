#include "engine_core/master_data/characters/training_growth.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaTrainingCoachRankReward)
DEFINE_MASTER_TABLE(CharaTrainingCorrection)

}  // namespace engine_core::master_data
