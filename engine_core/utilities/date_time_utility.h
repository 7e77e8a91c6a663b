#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"

namespace engine_core::utilities {

struct DateTimeUtility {
    // The end of the present period, for something that is renewed every few days. Before the first period it is the
    // start.
    static DateTime GetDateTimeRemainingStepDay(DateTime startAt, int64_t stepDay, DateTime targetDateTime);
};

}  // namespace engine_core::utilities
