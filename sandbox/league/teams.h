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

// One of a club with real members, as long as it can change. Without a match it is how the club likes to play.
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
// With the figures that follow from it.
void Rate(CommonTeam& team);
bool IsKeeper(int64_t mCharaId);
TeamPlace Filled(const Call& call, const Player& owner, const networking::CharaVariableBase& character, TeamPlace place,
                 const LeagueMatch& match);

// People of the town bring their players, so many of them for the field and for the bench.
void LetTownFill(const Call& call, CommonTeam& team, const List<int64_t>& members, const LeagueMatch& match,
                 int32_t starters, int32_t bench, int32_t mostOfAMember = PlacesOfAMember);
// Of a club that has only them: the same for everybody, at any time.
CommonTeam TownTeamOf(const Call& call, int64_t clubId, const LeagueMatch& match);
// As it stands now, a club's own.
CommonTeam OpenTeamOf(const Call& call, const Club& club, const LeagueMatch& match, const LeagueCalendar& calendar);
// Nobody can change it any more, and whatever is free is filled.
CommonTeam ClosedTeamOf(const Call& call, const Club& club, const LeagueMatch& match);

// Whether this trained character is entered for a match to come.
bool PlaysForClub(const Call& call, int64_t characterId);
// Tells the player which of his own are, as far as he doesn't know: clients keep them from being let go.
void TellWhoPlaysForClub(Call& call);

// How tired a player comes to this match.
int64_t TirednessOf(const Call& call, int64_t characterId, const LeagueMatch& match);

}  // namespace sandbox
