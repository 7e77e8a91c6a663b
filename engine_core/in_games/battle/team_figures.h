#pragma once

#include "engine_core/in_games/battle/battle_enums.h"

namespace engine_core::in_games {

// The figures of a team in the match that has just ended.
struct TeamFigures {
    int32_t goals = 0;
    int32_t shots = 0;
    int32_t passes = 0;
    int32_t arrivedPasses = 0;
    int32_t wonDuels = 0;
    float seconds = 0;  // how long the team had the ball

    void Add(const TeamFigures& other);

    // The figures of both teams, by side.
    static std::array<TeamFigures, 2> OfMatch();
    static std::array<TeamFigures, 2> OfPlayerAndEnemy();
};

}  // namespace engine_core::in_games
