/*
 * Calculates when a period of a fixed number of days ends.
 */
#include "engine_core/utilities/date_time_utility.h"

namespace engine_core::utilities {

DateTime DateTimeUtility::GetDateTimeRemainingStepDay(DateTime startAt, int64_t stepDay, DateTime targetDateTime) {
    if (targetDateTime < startAt) return startAt;
    if (stepDay < 1) throw ArgumentOutOfRangeError("stepDay");
    // With periods of 3 days, both 6 and 7 days after the start give 3 steps, so day 9.
    int64_t steps = (targetDateTime - startAt).Days() / stepDay + 1;
    return startAt + TimeSpan(steps * stepDay * TimeSpan::perDay);
}

}  // namespace engine_core::utilities
