#include "engine_core/master_data/characters/abilities.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Ability)
DEFINE_MASTER_TABLE(AbilityBattleTag)
DEFINE_MASTER_TABLE(AbilityCombination)
DEFINE_MASTER_TABLE(AbilityCutIn)
DEFINE_MASTER_TABLE(AbilityEffect)
DEFINE_MASTER_TABLE(AbilityPassive)
DEFINE_MASTER_TABLE(AbilityTrainingPointStatus)

}  // namespace engine_core::master_data
