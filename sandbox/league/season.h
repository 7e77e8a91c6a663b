#pragma once

#include "engine_core/utilities/period.h"
#include "platform/record.h"

// The league as a function of the clock: in each of three grades, eight clubs all play each other three times in seven
// days. On the eighth day playoffs decide who changes grade. This file knows clubs by their ids alone, and asks others
// for the results of matches.
namespace sandbox {

using platform::DateTime;
using platform::List;
using platform::Optional;

constexpr int64_t LeagueEventMId = 1, PrizeGroup = 1;
constexpr int64_t ClubsOfARoom = 8;
constexpr int64_t RegularSlots = 21;  // each has one match for every club; three slots for the playoffs follow

enum class LeagueProgress : int64_t { Entry = 1, Locked, InProgress, Aggregating, Finished };

// A time at which all clubs play a match.
struct LeagueSlot {
    int64_t timetableId = 0;
    int64_t day = 0;  // from 0 on
    DateTime lockAt, startAt, secondHalfAt, endAt;

    LeagueProgress ProgressAt(DateTime now) const;
};

struct LeagueCalendar {
    int64_t season = 0;
    DateTime startAt, endAt;
    List<LeagueSlot> slots;

    static DateTime FirstDayOf(int64_t season);
    static LeagueCalendar Of(int64_t season);
    static LeagueCalendar At(DateTime now);

    bool IsOpen(DateTime now) const { return startAt <= now && now <= endAt; }
    // The number of slots that have a result.
    int64_t DecidedAt(DateTime now) const;
    // The time from which the final table takes effect.
    DateTime AnnouncedAt() const { return slots[RegularSlots - 1].endAt.Date().AddDays(1); }
};

// The club that holds a seat from this slot on. It takes over the matches that remain.
struct LeagueHolder {
    int64_t clubId = 0;
    int64_t firstSlot = 0;
};
RECORD(LeagueHolder, clubId, firstSlot)
// A place in a grade of the league. Its matches are fixed for the whole season, whichever club holds it.
struct LeagueSeat {
    List<LeagueHolder> holders;

    int64_t ClubAt(int64_t slot) const;
    int64_t ClubNow() const { return holders.Last().clubId; }
};
RECORD(LeagueSeat, holders)

struct LeagueMatch {
    int64_t id = 0;
    int64_t slot = 0;
    int64_t grade = 0;  // in a playoff, the lower of the two
    int64_t homeSeat = 0, awaySeat = 0;
    int64_t home = 0, away = 0;

    bool IsPlayoff() const { return slot >= RegularSlots; }
    bool IsOf(int64_t clubId) const { return home == clubId || away == clubId; }
    int64_t OpponentOf(int64_t clubId) const { return home == clubId ? away : home; }
    static int64_t SeasonOf(int64_t id) { return id / 10'000; }
    static int64_t SlotOf(int64_t id) { return id / 100 % 100; }
};

// Goals of both halves, seen from the club at home.
struct LeagueScore {
    std::array<int64_t, 2> home{}, away{};
    bool isWalkover = false;

    int64_t Home() const { return home[0] + home[1]; }
    int64_t Away() const { return away[0] + away[1]; }
    // The result for this side, with the numbers that clients use.
    int64_t ResultOf(bool isHome) const;
};

// One line of a table.
struct LeagueStanding {
    int64_t seat = 0;
    int64_t clubId = 0;
    int64_t wins = 0, losses = 0, draws = 0;
    int64_t goals = 0, conceded = 0;
    int64_t ranking = 0;

    int64_t Played() const { return wins + losses + draws; }
    int64_t Points() const { return PointsFor(1) * wins + PointsFor(3) * draws; }
    void Add(int64_t result, int64_t goalsFor, int64_t goalsAgainst);
    // The points for a match with this result.
    static int64_t PointsFor(int64_t result);
};

// Two clubs that play for a place in the higher grade.
struct LeaguePlayoff {
    int64_t lowerGrade = 0;
    int64_t lowerSeat = 0, higherSeat = 0;
    int64_t challenger = 0, defender = 0;
    List<LeagueMatch> matches;  // the last one may not be needed
    List<int64_t> results;  // of each match, for the challenger
    Optional<bool> isWonByChallenger;

    bool IsOf(int64_t clubId) const { return challenger == clubId || defender == clubId; }
    bool IsNeeded(int64_t match) const;
};

class LeagueFixtures {
public:
    using ScoreOf = std::function<LeagueScore(const LeagueMatch&)>;

    int64_t season = 0;
    List<List<LeagueSeat>> rooms;  // the lowest grade first

    // Finds a match. Its id contains its season, slot and place.
    Optional<LeagueMatch> FindMatch(int64_t id, const ScoreOf& scoreOf) const;
    // The grade in which the club plays, or 0.
    int64_t GradeOf(int64_t clubId) const;
    // The matches of a grade in one slot, without playoffs.
    List<LeagueMatch> MatchesOf(int64_t grade, int64_t slot) const;
    // The club's matches in order, from the time when it got its seat.
    List<LeagueMatch> MatchesOfClub(int64_t clubId) const;

    // The table after this number of slots, beginning with the first place. Ties are broken by goal difference, goals
    // and seats. A club that has lost its seat has the grade 0, whose table is empty.
    List<LeagueStanding> TableOf(int64_t grade, int64_t decidedSlots, const ScoreOf& scoreOf) const;
    // The playoffs. Empty until all regular matches have a result.
    List<LeaguePlayoff> Playoffs(int64_t decidedSlots, const ScoreOf& scoreOf) const;
    // The next season. Challengers who have won their playoff change places with their opponents.
    LeagueFixtures Next(const ScoreOf& scoreOf) const;

    // Gives the seat of a club to another one, from this slot on.
    void Replace(int64_t clubId, int64_t successor, int64_t firstSlot);
};
RECORD(LeagueFixtures, season, rooms)

}  // namespace sandbox
