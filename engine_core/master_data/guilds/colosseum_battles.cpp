/*
 * Defines the seven tables for colosseum battle corrections, prizes, NPC opponents and score
 * rules, and adds no lookups of its own to them.
 */
#include "engine_core/master_data/guilds/colosseum_battles.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(ColosseumBattleCorrection)
DEFINE_MASTER_TABLE(ColosseumBattlePrize)
DEFINE_MASTER_TABLE(ColosseumNpc)
DEFINE_MASTER_TABLE(ColosseumNpcGuild)
DEFINE_MASTER_TABLE(ColosseumScoreBattleBonusTurn)
DEFINE_MASTER_TABLE(ColosseumScoreBattleScoreBase)
DEFINE_MASTER_TABLE(ColosseumScoreBattleStayCorrection)

}  // namespace engine_core::master_data
