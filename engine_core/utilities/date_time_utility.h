#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"

namespace engine_core::utilities {

struct DateTimeUtility {
    // The end of the current step, for what renews every so many days from its start: the start itself before it.
    static DateTime GetDateTimeRemainingStepDay(DateTime startAt, int64_t stepDay, DateTime targetDateTime);
};

}  // namespace engine_core::utilities
