#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"

namespace engine_core {

// Whether a date in tables and replies means that there is no end.
inline bool IsEndless(DateTime endAt) {
    return endAt >= DateTime(2099, 1, 1);
}

}  // namespace engine_core
