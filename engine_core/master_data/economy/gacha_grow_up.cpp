/*
 * Defines the eight tables for growing up a gacha. None has a lookup of its own, so their links
 * are followed by the code that uses them.
 */
#include "engine_core/master_data/economy/gacha_grow_up.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(GachaGrowUp)
DEFINE_MASTER_TABLE(GachaGrowUpCondition)
DEFINE_MASTER_TABLE(GachaGrowUpExecution)
DEFINE_MASTER_TABLE(GachaGrowUpExecutionSubCost)
DEFINE_MASTER_TABLE(GachaGrowUpOption)
DEFINE_MASTER_TABLE(GachaGrowUpOptionBulk)
DEFINE_MASTER_TABLE(GachaGrowUpOptionFilter)
DEFINE_MASTER_TABLE(GachaGrowUpOptionFilterGroup)

}  // namespace engine_core::master_data
