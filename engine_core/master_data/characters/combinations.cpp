/*
 * Defines the tables that combinations.h declares; the names in both files have to match.
 */
#include "engine_core/master_data/characters/combinations.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Combination)
DEFINE_MASTER_TABLE(CombinationChara)
DEFINE_MASTER_TABLE(CombinationProgress)
DEFINE_MASTER_TABLE(CombinationTrainingStatus)

}  // namespace engine_core::master_data
