#pragma once

#include "engine_core/networking/records/reserve_formations.h"

namespace engine_core::pages {

// The best moments of a match between guilds, with the teams that played it.
struct GuildBattleInGameHighlightLogData {
    List<networking::BattleV2HighlightLog> highlightLogs;
    List<networking::BattleReserveFormationMatchLineup> matchLineupList;
    std::string matchName;

    bool HasLogs() const { return !highlightLogs.IsEmpty(); }

    // The highlights of all rounds, as many as the game's settings allow.
    static GuildBattleInGameHighlightLogData CreateFromMatchLineups(
        List<networking::BattleReserveFormationMatchLineup> matchLineupList, std::string matchName);
};

}  // namespace engine_core::pages
