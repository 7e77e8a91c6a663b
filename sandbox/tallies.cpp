#include "sandbox/tallies.h"

namespace sandbox {

using platform::DateTime;

namespace {

const TallyRecord* Find(const Player& player, Tally tally, int64_t id) {
    for (const TallyRecord& record : player.Get<Tallies>().tallies) {
        if (record.tally == static_cast<int64_t>(tally) && record.id == id) return &record;
    }
    return nullptr;
}

}  // namespace

DateTime StartOf(Cycle cycle, DateTime now) {
    DateTime today = now.Date();
    switch (cycle) {
        case Cycle::Day: return today;
        case Cycle::Week: return today.AddDays(-((static_cast<int32_t>(today.DayOfWeek()) + 6) % 7));
        case Cycle::Month: return {today.Year(), today.Month(), 1};
        default: return DateTime::Min();
    }
}

DateTime StartOfRound(int64_t days, DateTime now) {
    static const DateTime firstMonday(2001, 1, 1);
    int64_t today = (now - firstMonday).Days();
    return firstMonday.AddDays(static_cast<double>(today - today % days));
}

Optional<DateTime> EndOf(Cycle cycle, DateTime now) {
    DateTime start = StartOf(cycle, now);
    switch (cycle) {
        case Cycle::Day: return start.AddDays(1);
        case Cycle::Week: return start.AddDays(7);
        case Cycle::Month: return start.AddMonths(1);
        default: return {};
    }
}

int64_t TimesOf(const Player& player, Tally tally, int64_t id, DateTime since) {
    const TallyRecord* record = Find(player, tally, id);
    return record && record->countedSince.Or(DateTime::Min()) >= since ? record->times : 0;
}

void CountTimes(Call& call, Tally tally, int64_t id, DateTime since, int64_t times) {
    TallyRecord record{static_cast<int64_t>(tally), id, call.Date(since),
                       TimesOf(*call.player, tally, id, since) + times, call.Date(call.now)};
    const TallyRecord* kept = Find(*call.player, tally, id);
    auto place = kept ? kept - &call.player->Get<Tallies>().tallies[0] : -1;
    auto& tallies = call.player->Edit<Tallies>().tallies;
    if (place < 0)
        tallies.Add(std::move(record));
    else
        tallies[place] = std::move(record);
}

Optional<DateTime> LastTimeOf(const Player& player, Tally tally, int64_t id) {
    const TallyRecord* record = Find(player, tally, id);
    return record ? record->lastAt.Date() : Optional<DateTime>();
}

}  // namespace sandbox
