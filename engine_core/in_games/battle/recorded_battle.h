#pragma once

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/in_games/battle/battle_input.h"

namespace engine_core::in_games {

struct LogParse;

// A battle that was played somewhere else: its teams and its log.
struct RecordedBattle {
    BattleInput input;
    std::shared_ptr<const LogParse> log;
    TeamSide playerSide = TeamSide::Left;
};

// The form in which the server sends a battle.
struct PackedBattle {
    std::string input;  // both are base64 of gzip of their JSON
    std::string log;
    int64_t playerIndex = 0;  // 0 if the player's team is the left one

    // Unpacks the battle. This takes long, so call it with `RunOnPool`. Throws an error if the battle can't be played.
    // Entries about characters who don't take part are left out.
    RecordedBattle Unpack() const;
};

}  // namespace engine_core::in_games
