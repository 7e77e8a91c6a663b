/*
 * Gives the manager the functions that make and find the ranking, season and server group tables,
 * and their rows FindRow.
 */
#include "engine_core/master_data/guilds/rankings_and_seasons.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(RankingClientPreview)
DEFINE_MASTER_TABLE(RankingContentRelation)
DEFINE_MASTER_TABLE(Season)
DEFINE_MASTER_TABLE(SeasonContent)
DEFINE_MASTER_TABLE(ServerGroup)
DEFINE_MASTER_TABLE(UserRankingSetting)

}  // namespace engine_core::master_data
