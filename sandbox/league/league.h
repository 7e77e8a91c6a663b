#pragma once

#include "engine_core/networking/records/colosseum/seasons.h"
#include "sandbox/call.h"
#include "sandbox/clubs.h"
#include "sandbox/league/play.h"
#include "sandbox/league/season.h"

// The league in this world. Matches between clubs of the town follow from their numbers alone and are never stored. For
// clubs with real members the world stores who has played.
namespace sandbox {

// How much a character's matches have tired him. Each night restores a part of it.
struct Tiredness {
    int64_t characterId = 0;
    int64_t damage = 0;
    framework::ServerDate since;
};
RECORD(Tiredness, characterId, damage, since)

// The final result of a season, for a club with real members.
struct LeagueResult {
    networking::ColosseumUserSeasonStatus status;  // without the data of a single member
    List<int64_t> members;
};
RECORD(LeagueResult, status, members)

struct League {
    LeagueFixtures season;
    int64_t closedSlots = 0;  // how many slots have teams that can't change any more
    int64_t toldSlots = 0;  // how many slots have results that the clubs have been told
    List<LeagueResult> results;  // newest first; each is added on the day when it is announced
    List<Tiredness> tired;
};
RECORD(League, season, closedSlots, toldSlots, results, tired)
WORLD_PART(League, "league")

struct LeagueRecord {
    int64_t matchId = 0;
    CommonTeam home, away;
    List<int64_t> goals;  // the two halves of the home team, then those of the other one
    bool isWalkover = false;
    // Whether skills raised the ranks of positions. Records that don't say so are of matches without it: to have the
    // same goals, these have to be played again without it.
    bool raisesRanks = false;
};
RECORD(LeagueRecord, matchId, home, away, goals, isWalkover, raisesRanks)
// The matches that have been played this season. They are a part of their own, since they are large and change only
// three times a day.
struct LeagueRecords {
    List<LeagueRecord> records;
};
RECORD(LeagueRecords, records)
WORLD_PART(LeagueRecords, "league_records")

// Which results of seasons a player has read, and the last season whose prizes he has got.
struct LeagueMemory {
    List<int64_t> read;  // the numbers of seasons; negative ones stand for the results of the playoffs
    int64_t paidSeason = 0;
    List<int64_t> owedSeasons;  // earlier ones for whose prizes the tables had no row
};
RECORD(LeagueMemory, read, paidSeason, owedSeasons)
PLAYER_PART(LeagueMemory, "league_memory")

// Brings the league up to the present time: teams are closed, results announced, a new season begins. Call it before
// reading the league.
const League& BringLeagueUpToDate(Call& call);

LeagueScore ScoreOf(const Call& call, const LeagueMatch& match);
LeagueFixtures::ScoreOf Scores(const Call& call);
// The teams of a match. For a match to come, they are those that would play as far as anybody can know.
LeagueSides SidesOf(const Call& call, const LeagueMatch& match);

// The id by which the league knows a club. Each season has new ones.
int64_t LeagueIdOf(int64_t season, int64_t clubId);
int64_t ClubOfLeagueId(int64_t id);
std::string ClubNameOf(const Call& call, int64_t clubId);
int64_t EmblemOf(const Call& call, int64_t clubId);
Optional<LeaguePlayoff> PlayoffOf(const Call& call, int64_t clubId, int64_t decidedSlots);
// The state of a season for a club that takes part.
networking::ColosseumUserSeasonStatus SeasonStatusOf(const Call& call, int64_t clubId, DateTime now);

// Clubs with real members that wait for a seat get those that no such club holds, the lowest id first. Otherwise a seat
// whose club is gone falls to one of the town. With the last regular match seats are fixed until the next season.
void GiveSeats(Call& call);
// Removes a player's characters from the club's next matches when he leaves.
void TakeOutOfCommonTeams(Call& call, int64_t clubId, int64_t playerId);

}  // namespace sandbox
