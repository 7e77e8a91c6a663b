#include "engine_core/master_data/characters/training_statuses.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaTrainingAbilityRelation)
DEFINE_MASTER_TABLE(CharaTrainingStatus)
DEFINE_MASTER_TABLE(CharaTrainingStatusOuterOption)

}  // namespace engine_core::master_data
