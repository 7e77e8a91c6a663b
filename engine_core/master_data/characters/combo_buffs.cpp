/*
 * Defines the tables that combo_buffs.h declares; the names in both files have to match.
 */
#include "engine_core/master_data/characters/combo_buffs.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaTrainingComboBuff)
DEFINE_MASTER_TABLE(CharaTrainingComboBuffElement)
DEFINE_MASTER_TABLE(CharaTrainingComboBuffStatus)

}  // namespace engine_core::master_data
