/*
 * Defines the twelve armament tables declared in the header. The lines hold no logic, and a new
 * table needs both its MASTER_TABLE there and its DEFINE_MASTER_TABLE here.
 */
#include "engine_core/master_data/characters/armaments.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Armament)
DEFINE_MASTER_TABLE(ArmamentAttribute)
DEFINE_MASTER_TABLE(ArmamentConvert)
DEFINE_MASTER_TABLE(ArmamentEnhance)
DEFINE_MASTER_TABLE(ArmamentExtensionParam)
DEFINE_MASTER_TABLE(ArmamentOpen)
DEFINE_MASTER_TABLE(ArmamentPart)
DEFINE_MASTER_TABLE(ArmamentPartGroup)
DEFINE_MASTER_TABLE(ArmamentSell)
DEFINE_MASTER_TABLE(ArmamentVariableExchangePoint)
DEFINE_MASTER_TABLE(ArmamentVisualAvatar)
DEFINE_MASTER_TABLE(ArmamentVisualAvatarSlot)

}  // namespace engine_core::master_data
