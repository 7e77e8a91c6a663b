#pragma once

#include "engine_core/scenes/in_game_single_battle_scene_args.h"

namespace engine_core::common_data {
class LeagueSeason;
}

namespace engine_core::pages {

struct MatchRecording {
    List<in_games::RecordedBattle> halves;  // the halves that can be played, up to the first one that can't
    bool isWhole = true;
};
Task<MatchRecording> FetchRecording(std::shared_ptr<const networking::BattleReserveFormationMatchInfo> match,
                                    CancellationToken token);

// Shows a match between guilds as it was recorded, or only how it ended; its segments are fetched. If it can't be
// played, the player is told so and stays where he is.
//
//     WatchGuildBattle({.match = match, .name = MatchName(0), .wayBack = {...}}, token)
Task<> WatchGuildBattle(scenes::RecordedMatch match, CancellationToken token);
// Plays a match of which only the id is known. The way back leads to the league's board.
Task<> WatchGuildBattle(Ref<common_data::LeagueSeason> season, int64_t inGameMatchId, std::string name,
                        CancellationToken token);

Task<> TellOfBrokenRecording(CancellationToken token);

}  // namespace engine_core::pages
