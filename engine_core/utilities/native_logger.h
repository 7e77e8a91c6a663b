#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::utilities {

// Log lines that can be picked out of a device's log by their first letters.
struct NativeLogger {
    static void Log(std::string_view message);
    // Writes at once, then waits so many frames.
    static Task<> LogAsync(std::string message, int32_t frame);
};

}  // namespace engine_core::utilities
