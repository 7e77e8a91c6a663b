/*
 * Supplies the definitions behind the three player enhancement tables, which have no lookups of
 * their own.
 */
#include "engine_core/master_data/characters/player_enhancements.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(PlayerEnhance)
DEFINE_MASTER_TABLE(PlayerEnhanceReward)
DEFINE_MASTER_TABLE(PlayerEnhanceTrigger)

}  // namespace engine_core::master_data
