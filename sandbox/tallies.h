#pragma once

#include "framework/core/server_date.h"
#include "sandbox/call.h"

// Counts how often a player has done something in the present day, week or month, or for as long as an event lasts.
//
//     if (TimesOf(*call.player, Tally::Pack, id, StartOf(Cycle::Month, call.now)) >= pack.buyLimit) ...
//     CountTimes(call, Tally::Pack, id, StartOf(Cycle::Month, call.now));
namespace sandbox {

enum class Tally : int64_t { None, Pack, Goods, LineUp, Lottery, Discount, Advert, Hunt, FestivalPrize, Yen };

// The cycles of limits, with the game's tables' numbers.
enum class Cycle : int64_t { Ever, Day, Week, Month };
platform::DateTime StartOf(Cycle cycle, platform::DateTime now);
// The start of the present round, for rounds that last this many days and follow each other, from a Monday on.
platform::DateTime StartOfRound(int64_t days, platform::DateTime now);
// The end of the present cycle. No value if it never begins anew.
Optional<platform::DateTime> EndOf(Cycle cycle, platform::DateTime now);

struct TallyRecord {
    int64_t tally = 0;
    int64_t id = 0;
    framework::ServerDate countedSince;
    int64_t times = 0;
    framework::ServerDate lastAt;
};
RECORD(TallyRecord, tally, id, countedSince, times, lastAt)

struct Tallies {
    List<TallyRecord> tallies;
};
RECORD(Tallies, tallies)
PLAYER_PART(Tallies, "tallies")

// How often something was done since then. Counts from before `since` are ignored.
int64_t TimesOf(const Player& player, Tally tally, int64_t id, platform::DateTime since);
void CountTimes(Call& call, Tally tally, int64_t id, platform::DateTime since, int64_t times = 1);
// The time when it was last counted. No value if it never was.
Optional<platform::DateTime> LastTimeOf(const Player& player, Tally tally, int64_t id);

}  // namespace sandbox
