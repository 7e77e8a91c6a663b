/*
 * Tests a period against the app's current time or the server time, and numbers its rounds.
 */
#include "engine_core/utilities/period.h"

#include "engine_core/apps/app_time.h"

namespace engine_core {

using apps::AppTime;

bool Period::IsOpen() const {
    return Contains(AppTime::Now());
}

bool Period::WasOpenAtLastReply() const {
    return Contains(AppTime::ServerTime());
}

bool Period::IsOpenBetween() const {
    return Encloses(AppTime::Now());
}

int64_t NumberOfRound(int64_t id, const ServerDate& startAt) {
    // The day fills the lower seven digits, the id those above: id 3 on day 738000 gives 30738000.
    constexpr int64_t MostDays = 10'000'000;
    return id * MostDays + startAt.Or(DateTime::Min()).Ticks() / TimeSpan::perDay;
}

}  // namespace engine_core
