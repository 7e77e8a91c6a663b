#include "engine_core/master_data/characters/battle_traits.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaAbilityMotion)
DEFINE_MASTER_TABLE(CharaBattleTag)
DEFINE_MASTER_TABLE(CharaBattleWarField)
DEFINE_MASTER_TABLE(CharaBenchPolicy)
DEFINE_MASTER_TABLE(CharaDeckTacticsAbility)
DEFINE_MASTER_TABLE(CharaNpc)
DEFINE_MASTER_TABLE(CharaVariableConditionElement)

}  // namespace engine_core::master_data
