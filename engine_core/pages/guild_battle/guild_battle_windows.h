#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

struct LeagueWindowArgs {
    Ref<common_data::LeagueSeason> season;
};
// The ways to all that the league has to tell, and the windows that they lead to.
WINDOW(GuildBattleMenu, LeagueWindowArgs)
WINDOW(GuildBattleSeasonRecord, LeagueWindowArgs)
WINDOW(GuildBattlePastRecord)
WINDOW(GuildBattleRewardList, LeagueWindowArgs)
WINDOW(GuildBattleRanking, LeagueWindowArgs)
struct GuildBattleMatchHistoryModalArgs {
    Ref<common_data::LeagueSeason> season;
    int64_t watchedMatchId = 0;  // where the list begins to show
};
WINDOW(GuildBattleMatchHistory, GuildBattleMatchHistoryModalArgs)

// How a match went, in some lines.
struct GuildBattleHighlightLogModalArgs {
    common_data::LeagueSeason::Match match;
    std::string matchName;
};
WINDOW(GuildBattleHighlightLog, GuildBattleHighlightLogModalArgs)

// A common team as it has played.
struct GuildBattleTeamDetailModalArgs {
    std::string guildName;
    int64_t guildEmblemMId = 0;
    networking::BattleReserveFormationMemberDeckInfo team;
    int64_t eventMasterId = 0;
};
WINDOW(GuildBattleTeamDetail, GuildBattleTeamDetailModalArgs)

// How seasons have ended that the player hasn't seen the end of.
struct GuildBattleEndOfSeasonResultModalArgs {
    List<networking::ColosseumUserSeasonStatus> seasons;
};
WINDOW(GuildBattleEndOfSeasonResult, GuildBattleEndOfSeasonResultModalArgs)
// The same of battles for flags, which have no seasons yet.
WINDOW(VersusGuildMatchEndOfSeasonResult, GuildBattleEndOfSeasonResultModalArgs)

}  // namespace engine_core::common_ui

namespace engine_core::pages {

// The player has seen how they ended.
Task<> MarkSeasonsAsRead(List<networking::ColosseumUserSeasonStatus> seasons, CancellationToken token);

// Above the menu, which shows when it has closed.
Task<> OpenLeagueHistory(Ref<common_data::LeagueSeason> season, int64_t watchedMatchId, CancellationToken token);

}  // namespace engine_core::pages
