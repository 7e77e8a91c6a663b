/*
 * Provides the definitions behind the six MASTER_TABLE declarations in the header, covering
 * assists, characters, drops, enemies and structures.
 */
#include "engine_core/master_data/events/shooter_characters.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(ShooterSvAssistChara)
DEFINE_MASTER_TABLE(ShooterSvAssistGroup)
DEFINE_MASTER_TABLE(ShooterSvChara)
DEFINE_MASTER_TABLE(ShooterSvDropItem)
DEFINE_MASTER_TABLE(ShooterSvEnemy)
DEFINE_MASTER_TABLE(ShooterSvStructure)

}  // namespace engine_core::master_data
