#pragma once

#include "platform/data/date_time.h"
#include "sandbox/player.h"

namespace sandbox {

// Days, or shorter times, that have already brought their gift. Each brings it once, even if the clock is put back.
//
//     if (call.player->Get<Gifts>().giftDays.Has(call.now)) return;
//     call.player->Edit<Gifts>().giftDays.Add(call.now);
struct DaysPast {
    List<int64_t> hours;  // the hours at which these times began

    bool Has(platform::DateTime time, int64_t hoursEach = 24) const { return hours.Contains(Begin(time, hoursEach)); }
    void Add(platform::DateTime time, int64_t hoursEach = 24) {
        constexpr int32_t MostKept = 500;
        hours.Add(Begin(time, hoursEach));
        if (hours.Count() > MostKept) hours.RemoveAt(0);
    }

private:
    static int64_t Begin(platform::DateTime time, int64_t hoursEach) {
        int64_t hour = time.Ticks() / platform::TimeSpan::perHour;
        return hour - hour % hoursEach;
    }
};
RECORD(DaysPast, hours)

}  // namespace sandbox
