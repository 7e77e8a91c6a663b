#pragma once

#include "engine_core/in_games/battle/battle_enums.h"

namespace engine_core::in_games {

// What a team did in the match that has just been played.
struct TeamFigures {
    int32_t goals = 0;
    int32_t shots = 0;
    int32_t passes = 0;
    int32_t arrivedPasses = 0;
    int32_t wonDuels = 0;
    float seconds = 0;  // with the ball

    void Add(const TeamFigures& other);

    // By side.
    static std::array<TeamFigures, 2> OfMatch();
    static std::array<TeamFigures, 2> OfPlayerAndEnemy();
};

}  // namespace engine_core::in_games
