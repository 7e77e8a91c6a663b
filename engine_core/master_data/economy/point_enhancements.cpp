/*
 * Defines the four tables for enhancing points. They have no lookups of their own.
 */
#include "engine_core/master_data/economy/point_enhancements.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(PointEnhanceCapacity)
DEFINE_MASTER_TABLE(PointEnhanceOptional)
DEFINE_MASTER_TABLE(PointEnhanceProduction)
DEFINE_MASTER_TABLE(PointEnhanceProductionLevel)

}  // namespace engine_core::master_data
