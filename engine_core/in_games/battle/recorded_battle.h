#pragma once

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/in_games/battle/battle_input.h"

namespace engine_core::in_games {

struct LogParse;

// A battle that was played elsewhere: who met, and what happened.
struct RecordedBattle {
    BattleInput input;
    std::shared_ptr<const LogParse> log;
    TeamSide playerSide = TeamSide::Left;
};

// The form in which the server sends a battle.
struct PackedBattle {
    std::string input;  // both are base64 of gzip of their JSON
    std::string log;
    int64_t playerIndex = 0;  // 0: the player's team is the left one

    // Long work, made for `RunOnPool`. What can't be played raises an error; single entries about nobody of the match
    // are left out.
    RecordedBattle Unpack() const;
};

}  // namespace engine_core::in_games
