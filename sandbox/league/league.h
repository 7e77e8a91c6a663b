#pragma once

#include "engine_core/networking/records/colosseum/seasons.h"
#include "sandbox/call.h"
#include "sandbox/clubs.h"
#include "sandbox/league/play.h"
#include "sandbox/league/season.h"

// The league as it stands in this world. Matches between clubs of the town follow from their numbers alone and are
// never stored; of clubs with real members the world keeps who has played.
namespace sandbox {

// A night gives back half of it.
struct Tiredness {
    int64_t characterId = 0;
    int64_t damage = 0;
    framework::ServerDate since;
};
RECORD(Tiredness, characterId, damage, since)

// How a club with real members has ended a season.
struct LeagueResult {
    networking::ColosseumUserSeasonStatus status;  // of no member in particular
    List<int64_t> members;
};
RECORD(LeagueResult, status, members)

struct League {
    LeagueSeason season;
    int64_t closedSlots = 0;  // whose teams can't change any more
    int64_t toldSlots = 0;  // whose results the clubs know
    List<LeagueResult> results;  // newest first, from the day on that they are announced
    List<Tiredness> tired;
};
RECORD(League, season, closedSlots, toldSlots, results, tired)
WORLD_PART(League, "league")

struct LeagueRecord {
    int64_t matchId = 0;
    CommonTeam home, away;
    List<int64_t> goals;  // at home, then away, of both halves each
    bool isWalkover = false;
};
RECORD(LeagueRecord, matchId, home, away, goals, isWalkover)
// Of this season. It is large, and changes three times a day.
struct LeagueRecords {
    List<LeagueRecord> records;
};
RECORD(LeagueRecords, records)
WORLD_PART(LeagueRecords, "league_records")

// Whoever asks first after a moment brings the world up to it: teams are closed, results told, a new season begins.
const League& BringLeagueUpToDate(Call& call);

LeagueScore ScoreOf(const Call& call, const LeagueMatch& match);
LeagueSeason::ScoreOf Scores(const Call& call);
// Who played, or of a match to come will play as far as anybody can know.
LeagueSides SidesOf(const Call& call, const LeagueMatch& match);

// In the league each club goes by another number in each season.
int64_t LeagueIdOf(int64_t season, int64_t clubId);
int64_t ClubOfLeagueId(int64_t id);
std::string ClubNameOf(const Call& call, int64_t clubId);
int64_t EmblemOf(const Call& call, int64_t clubId);
Optional<LeaguePlayoff> PlayoffOf(const Call& call, int64_t clubId, int32_t decidedSlots);
// Of a club that takes part.
networking::ColosseumUserSeasonStatus SeasonStatusOf(const Call& call, int64_t clubId, DateTime now);

// Clubs with real members that wait for a seat get those that no such club holds, the lowest id first. Otherwise a seat
// whose club is gone falls to one of the town. With the last regular match seats are fixed until the next season.
void GiveSeats(Call& call);
// Who leaves a club takes along whom he has sent to its next matches.
void TakeOutOfCommonTeams(Call& call, int64_t clubId, int64_t playerId);

}  // namespace sandbox
