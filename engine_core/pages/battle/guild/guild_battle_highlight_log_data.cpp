#include "engine_core/pages/battle/guild/guild_battle_highlight_log_data.h"

#include "engine_core/in_games/battle/rules/battle_game_logic.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::pages {

GuildBattleInGameHighlightLogData GuildBattleInGameHighlightLogData::CreateFromMatchLineups(
    List<networking::BattleReserveFormationMatchLineup> matchLineupList, std::string matchName) {
    constexpr int32_t UsualMost = 10;

    List<const networking::BattleReserveFormationMatchLineup*> rounds;
    for (const auto& lineup : matchLineupList) rounds.Add(&lineup);
    rounds.Sort([](auto* a, auto* b) { return a->roundNumber < b->roundNumber; });
    List<networking::BattleV2HighlightLog> all;
    for (auto* round : rounds) all.AddRange(round->highlightLogList);

    int32_t most = Tables().ConfigMaster().FindBattleHighlightLogCountMax(UsualMost);
    return {.highlightLogs = in_games::BattleGameLogic::GetFilteredHighlightLogs(all, most),
            .matchLineupList = std::move(matchLineupList),
            .matchName = std::move(matchName)};
}

}  // namespace engine_core::pages
