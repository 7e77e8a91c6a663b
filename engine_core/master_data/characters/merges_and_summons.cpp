/*
 * Defines the tables that merges_and_summons.h declares; the names in both files have to match.
 */
#include "engine_core/master_data/characters/merges_and_summons.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(AbilityMerge)
DEFINE_MASTER_TABLE(AbilityMergeChara)
DEFINE_MASTER_TABLE(AbilitySummon)
DEFINE_MASTER_TABLE(AbilitySummonRace)

}  // namespace engine_core::master_data
