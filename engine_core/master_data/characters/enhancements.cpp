#include "engine_core/master_data/characters/enhancements.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Enhance)
DEFINE_MASTER_TABLE(EnhanceLevel)
DEFINE_MASTER_TABLE(EnhanceLevelArmament)
DEFINE_MASTER_TABLE(EnhanceLevelCondition)
DEFINE_MASTER_TABLE(EnhanceLevelFailure)
DEFINE_MASTER_TABLE(EnhanceLevelPoint)
DEFINE_MASTER_TABLE(EnhanceLevelTime)
DEFINE_MASTER_TABLE(EnhancePointExp)
DEFINE_MASTER_TABLE(EnhanceTimeQuick)

}  // namespace engine_core::master_data
