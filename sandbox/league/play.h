#pragma once

#include "engine_core/networking/records/battle/client_data.h"
#include "sandbox/league/teams.h"

namespace sandbox {

constexpr int64_t Halves = 2;

struct LeagueSides {
    CommonTeam home, away;
    bool raisesRanks = true;  // whether skills let the players play better at their positions
};

// One half of a match, as clients play it: the home team is on the left. The same teams always play the same match.
networking::BattleV2ClientData HalfOf(const Call& call, const LeagueMatch& match, const LeagueSides& sides,
                                      int64_t half);
// Plays a match. A team that lacks a player doesn't come, and loses. If both do, nothing is played.
LeagueScore Play(const Call& call, const LeagueMatch& match, const LeagueSides& sides);
// Adds to each player how much the match has tired him.
void Tire(const LeagueMatch& match, CommonTeam& team);
List<networking::BattleReserveFormationSubstitutionPair> SubstitutionsOf(const LeagueMatch& match,
                                                                         const CommonTeam& team);

}  // namespace sandbox
