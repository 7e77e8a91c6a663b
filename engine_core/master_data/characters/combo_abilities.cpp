/*
 * Defines the tables that combo_abilities.h declares; the names in both files have to match.
 */
#include "engine_core/master_data/characters/combo_abilities.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaComboAbility)
DEFINE_MASTER_TABLE(CharaComboAbilityElement)

}  // namespace engine_core::master_data
