/*
 * Defines the tables of hunt teams and stages that hunt_enemies.h declares, one macro line for
 * each, with no queries.
 */
#include "engine_core/master_data/events/hunt_enemies.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(HuntDifficulty)
DEFINE_MASTER_TABLE(HuntEnemy)
DEFINE_MASTER_TABLE(HuntEnemyChallenge)
DEFINE_MASTER_TABLE(HuntEnemyCondition)
DEFINE_MASTER_TABLE(HuntEnemyScenario)
DEFINE_MASTER_TABLE(HuntStage)

}  // namespace engine_core::master_data
