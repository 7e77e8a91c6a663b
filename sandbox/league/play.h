#pragma once

#include "engine_core/networking/records/battle/client_data.h"
#include "sandbox/league/teams.h"

namespace sandbox {

constexpr int64_t Halves = 2;

struct LeagueSides {
    CommonTeam home, away;
};

// The match as clients play it: the left team is at home. The same teams always play the same match.
networking::BattleV2ClientData HalfOf(const Call& call, const LeagueMatch& match, const LeagueSides& sides,
                                      int64_t half);
// Who lacks a player doesn't come, and loses. If both do, nothing is played.
LeagueScore Play(const Call& call, const LeagueMatch& match, const LeagueSides& sides);
// With what the match has cost everybody.
void Tire(const LeagueMatch& match, CommonTeam& team);
List<networking::BattleReserveFormationSubstitutionPair> SubstitutionsOf(const LeagueMatch& match,
                                                                         const CommonTeam& team);

}  // namespace sandbox
