#pragma once

#include "platform/log.h"

namespace platform {

// Calls what others have written. A failure is logged, and disturbs nobody else who is called after it.
template <class Call>
void Guarded(const Call& call) {
    try {
        call();
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}

}  // namespace platform
