#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"

namespace engine_core {

// Whether a date stands for "never" in tables and replies.
inline bool IsEndless(DateTime endAt) {
    return endAt >= DateTime(2099, 1, 1);
}

}  // namespace engine_core
