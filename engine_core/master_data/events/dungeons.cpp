/*
 * Defines the dungeon tables that dungeons.h declares, one macro line for each, with no queries of
 * their own.
 */
#include "engine_core/master_data/events/dungeons.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Dungeon)
DEFINE_MASTER_TABLE(DungeonPrize)
DEFINE_MASTER_TABLE(DungeonPrizeSlot)
DEFINE_MASTER_TABLE(DungeonPrizeSlotCondition)
DEFINE_MASTER_TABLE(DungeonStage)

}  // namespace engine_core::master_data
