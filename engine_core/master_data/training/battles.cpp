/*
 * Defines the functions by which the manager makes and finds the training battle and coach rank
 * tables, with their FindRow.
 */
#include "engine_core/master_data/training/battles.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingBattle)
DEFINE_MASTER_TABLE(TrainingBattleAdditionalReward)
DEFINE_MASTER_TABLE(TrainingBattleAllyNpc)
DEFINE_MASTER_TABLE(TrainingBattleCorrection)
DEFINE_MASTER_TABLE(TrainingCoachRank)

}  // namespace engine_core::master_data
