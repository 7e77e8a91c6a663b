#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

struct LeagueWindowArgs {
    Ref<common_data::LeagueSeason> season;
};
// The league's menu, and the windows to which it leads.
WINDOW(GuildBattleMenu, LeagueWindowArgs)
WINDOW(GuildBattleSeasonRecord, LeagueWindowArgs)
WINDOW(GuildBattlePastRecord)
WINDOW(GuildBattleRewardList, LeagueWindowArgs)
WINDOW(GuildBattleRanking, LeagueWindowArgs)
struct GuildBattleMatchHistoryModalArgs {
    Ref<common_data::LeagueSeason> season;
    int64_t watchedMatchId = 0;  // the match at which the list opens; 0 for the newest
};
WINDOW(GuildBattleMatchHistory, GuildBattleMatchHistoryModalArgs)

// The highlights of a match, a line each.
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

// Tells the player how a season has ended, if he hasn't seen that yet. If there are several such seasons, the newest is
// shown.
struct GuildBattleEndOfSeasonResultModalArgs {
    List<networking::ColosseumUserSeasonStatus> seasons;
};
WINDOW(GuildBattleEndOfSeasonResult, GuildBattleEndOfSeasonResultModalArgs)
// The same for battles for flags, which have no seasons yet.
WINDOW(VersusGuildMatchEndOfSeasonResult, GuildBattleEndOfSeasonResultModalArgs)

}  // namespace engine_core::common_ui

namespace engine_core::pages {

// Tells the server that the player has seen how these seasons ended.
Task<> MarkSeasonsAsRead(List<networking::ColosseumUserSeasonStatus> seasons, CancellationToken token);

// Opens the history above the league's menu, so that the player finds the menu when he closes it.
Task<> OpenLeagueHistory(Ref<common_data::LeagueSeason> season, int64_t watchedMatchId, CancellationToken token);

}  // namespace engine_core::pages
