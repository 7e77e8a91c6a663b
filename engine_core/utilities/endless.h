#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"

namespace engine_core {

// How tables and server say "never".
inline bool IsEndless(DateTime endAt) {
    return endAt >= DateTime(2099, 1, 1);
}

}  // namespace engine_core
