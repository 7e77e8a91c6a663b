#pragma once

#include "platform/log.h"

namespace platform {

// Calls a function and logs its failure, so that others can still be called after it.
template <class Call>
void Guarded(const Call& call) {
    try {
        call();
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}

}  // namespace platform
