#pragma once

#include "framework/core/server_date.h"
#include "sandbox/league/season.h"
#include "sandbox/server.h"

namespace sandbox {

// Goes on to the morning of the first day of the next season.
inline void BeginSeason(Server& server) {
    platform::DateTime now = framework::ServerDate::Now();
    platform::DateTime start = LeagueCalendar::Of(LeagueCalendar::At(now).season + 1).startAt;
    server.AddTime(start.Date().AddHours(8) - now);
}

}  // namespace sandbox
