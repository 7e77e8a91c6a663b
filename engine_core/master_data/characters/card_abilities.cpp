/*
 * Defines the tables that card_abilities.h declares; the names in both files have to match.
 */
#include "engine_core/master_data/characters/card_abilities.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CardAbility)
DEFINE_MASTER_TABLE(CardAbilityBlacklist)
DEFINE_MASTER_TABLE(CardAbilityChara)
DEFINE_MASTER_TABLE(CardAbilityLimit)

}  // namespace engine_core::master_data
