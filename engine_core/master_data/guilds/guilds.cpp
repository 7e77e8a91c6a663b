/*
 * Defines, for seven guild tables, the manager's function that makes the table, its accessor, and
 * FindRow for its rows.
 */
#include "engine_core/master_data/guilds/guilds.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(GuildBattleFlagDefense)
DEFINE_MASTER_TABLE(GuildBattleRole)
DEFINE_MASTER_TABLE(GuildEmblem)
DEFINE_MASTER_TABLE(GuildEmblemLayer)
DEFINE_MASTER_TABLE(GuildPlayStyle)
DEFINE_MASTER_TABLE(GuildRank)
DEFINE_MASTER_TABLE(GuildRole)

}  // namespace engine_core::master_data
