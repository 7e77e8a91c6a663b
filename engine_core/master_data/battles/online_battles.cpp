/*
 * Defines the seven tables that the header declares with MASTER_TABLE; a table added there gets
 * its own DEFINE_MASTER_TABLE line here.
 */
#include "engine_core/master_data/battles/online_battles.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(BattleChessMergeBuff)
DEFINE_MASTER_TABLE(BattleChessMergeExtra)
DEFINE_MASTER_TABLE(BattleChessMergeExtraCondition)
DEFINE_MASTER_TABLE(BattleConquestField)
DEFINE_MASTER_TABLE(BattleConquestFieldSpot)
DEFINE_MASTER_TABLE(BattleGamelift)
DEFINE_MASTER_TABLE(BattleGameliftItemEffect)

}  // namespace engine_core::master_data
