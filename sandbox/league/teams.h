#pragma once

#include "engine_core/networking/records/reserve_formations.h"
#include "sandbox/call.h"
#include "sandbox/clubs.h"
#include "sandbox/league/season.h"

// The teams that clubs send to their matches: eleven and a bench, filled by the members one by one.
namespace sandbox {

constexpr int32_t Starters = 11, BenchPlaces = 7, PlacesOfAMember = 5;

using CommonTeam = networking::BattleReserveFormationMemberDeckInfo;
using TeamPlace = networking::BattleReserveFormationMemberSlotInfo;

// The team of a club with real members, as long as it can still change. The one without a match has the club's usual
// formation, strategy and kits.
struct OpenTeam {
    int64_t matchId = 0;
    int64_t clubId = 0;
    CommonTeam team;
};
RECORD(OpenTeam, matchId, clubId, team)
struct OpenTeams {
    List<OpenTeam> teams;
};
RECORD(OpenTeams, teams)
WORLD_PART(OpenTeams, "league_teams")

CommonTeam EmptyTeam();
// Updates the team's power and rank.
void Rate(CommonTeam& team);
TeamPlace Filled(const Call& call, const Player& owner, const networking::CharaVariableBase& character, TeamPlace place,
                 const LeagueMatch& match);

// The team of a club whose members are all people of the town. It is the same for everybody, at any time.
CommonTeam TownTeamOf(const Call& call, int64_t clubId, const LeagueMatch& match);
// The present state of a team that can still change.
CommonTeam OpenTeamOf(const Call& call, const Club& club, const LeagueMatch& match, const LeagueCalendar& calendar);
// The final team for a match. Free places have been filled.
CommonTeam ClosedTeamOf(const Call& call, const Club& club, const LeagueMatch& match);

// Whether this trained character is entered for a match to come.
bool PlaysForClub(const Call& call, int64_t characterId);
// Adds to the reply which of the player's characters are entered for a match, if that is new to him. Clients then don't
// let him dismiss them.
void TellWhoPlaysForClub(Call& call);

// How tired a character is when he comes to this match.
int64_t TirednessOf(const Call& call, int64_t characterId, const LeagueMatch& match);

}  // namespace sandbox
