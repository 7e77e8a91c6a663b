/*
 * Holds the definitions for the seven shooter area tables, so the header can be included in many
 * places without repeating them.
 */
#include "engine_core/master_data/events/shooter_areas.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(ShooterSvArea)
DEFINE_MASTER_TABLE(ShooterSvAreaPhase)
DEFINE_MASTER_TABLE(ShooterSvAreaRelation)
DEFINE_MASTER_TABLE(ShooterSvDifficultyAttribute)
DEFINE_MASTER_TABLE(ShooterSvDifficultyAttributeGroup)
DEFINE_MASTER_TABLE(ShooterSvLevelSetting)
DEFINE_MASTER_TABLE(ShooterSvOption)

}  // namespace engine_core::master_data
