/*
 * Defines the exploration tables that explorations.h declares, one macro line for each, with no
 * queries of their own.
 */
#include "engine_core/master_data/events/explorations.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(ExplorationMap)
DEFINE_MASTER_TABLE(ExplorationMapFacility)
DEFINE_MASTER_TABLE(ExplorationMapGroup)
DEFINE_MASTER_TABLE(ExplorationMapObject)
DEFINE_MASTER_TABLE(ExplorationMapObjectCost)
DEFINE_MASTER_TABLE(ExplorationMapTreasure)

}  // namespace engine_core::master_data
