#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::utilities {

// Writes lines to the log that can be found by a common prefix.
struct NativeLogger {
    static void Log(std::string_view message);
    // Writes a line, and then waits for this many frames.
    static Task<> LogAsync(std::string message, int32_t frame);
};

}  // namespace engine_core::utilities
