#include "engine_core/master_data/characters/permanent_damage.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaPermanentDamageCorrection)
DEFINE_MASTER_TABLE(CharaPermanentDamageMapping)
DEFINE_MASTER_TABLE(CharaPermanentDamageRelation)

}  // namespace engine_core::master_data
