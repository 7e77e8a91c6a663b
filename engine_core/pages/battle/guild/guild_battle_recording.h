#pragma once

#include "engine_core/scenes/in_game_single_battle_scene_args.h"

namespace engine_core::common_data {
class LeagueSeason;
}

namespace engine_core::pages {

struct MatchRecording {
    List<in_games::RecordedBattle> halves;  // the halves up to the first one that can't be played
    bool isWhole = true;
};
Task<MatchRecording> FetchRecording(std::shared_ptr<const networking::BattleReserveFormationMatchInfo> match,
                                    CancellationToken token);

// Loads and shows the recording of a match between guilds, or only its result. If it can't be played, the player is
// told so and stays where he is.
//
//     WatchGuildBattle({.match = match, .name = MatchName(0), .wayBack = {...}}, token)
Task<> WatchGuildBattle(scenes::RecordedMatch match, CancellationToken token);
// Plays a match by its id. The way back leads to the league's board.
Task<> WatchGuildBattle(Ref<common_data::LeagueSeason> season, int64_t inGameMatchId, std::string name,
                        CancellationToken token);

Task<> TellOfBrokenRecording(CancellationToken token);

}  // namespace engine_core::pages
