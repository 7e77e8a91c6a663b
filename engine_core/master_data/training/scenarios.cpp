/*
 * Defines the tables for scenarios, their fixed cards, difficulties, bonuses and sub actions, and
 * for training units, without adding any lookups.
 */
#include "engine_core/master_data/training/scenarios.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingScenario)
DEFINE_MASTER_TABLE(TrainingScenarioCardFix)
DEFINE_MASTER_TABLE(TrainingScenarioDifficulty)
DEFINE_MASTER_TABLE(TrainingScenarioDifficultyAttribute)
DEFINE_MASTER_TABLE(TrainingScenarioStatusBonus)
DEFINE_MASTER_TABLE(TrainingScenarioSubAction)
DEFINE_MASTER_TABLE(TrainingUnit)
DEFINE_MASTER_TABLE(TrainingUnitElement)

}  // namespace engine_core::master_data
