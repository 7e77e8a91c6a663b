/*
 * Defines the four reserve formation tables, with one DEFINE_MASTER_TABLE line for each
 * MASTER_TABLE in the header.
 */
#include "engine_core/master_data/battles/reserve_formations.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(BattleReserveFormation)
DEFINE_MASTER_TABLE(BattleReserveFormationDeckColosseumGrade)
DEFINE_MASTER_TABLE(BattleReserveFormationRound)
DEFINE_MASTER_TABLE(BattleReserveFormationSubstitutionRule)

}  // namespace engine_core::master_data
