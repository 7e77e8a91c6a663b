#include "engine_core/master_data/events/hunt_prizes.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(HuntContinue)
DEFINE_MASTER_TABLE(HuntDeckRegulation)
DEFINE_MASTER_TABLE(HuntDeckRegulationCondition)
DEFINE_MASTER_TABLE(HuntEnemyPrize)

}  // namespace engine_core::master_data
