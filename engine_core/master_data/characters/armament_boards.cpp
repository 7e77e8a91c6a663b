/*
 * Defines the five armament board tables, with one DEFINE_MASTER_TABLE line for each MASTER_TABLE
 * in the header.
 */
#include "engine_core/master_data/characters/armament_boards.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(ArmamentBoard)
DEFINE_MASTER_TABLE(ArmamentBoardEditable)
DEFINE_MASTER_TABLE(ArmamentBoardFormat)
DEFINE_MASTER_TABLE(ArmamentBoardFormatOverride)
DEFINE_MASTER_TABLE(ArmamentBoardFormatSlot)

}  // namespace engine_core::master_data
