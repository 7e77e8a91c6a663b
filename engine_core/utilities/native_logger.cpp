/*
 * Log puts a fixed prefix before each message; LogAsync logs first and then waits only for a
 * positive frame count.
 */
#include "engine_core/utilities/native_logger.h"

namespace engine_core::utilities {

void NativeLogger::Log(std::string_view message) {
    platform::Log::Message("LgNv:" + std::string(message));
}

Task<> NativeLogger::LogAsync(std::string message, int32_t frame) {
    Log(message);
    if (frame >= 1) co_await WaitFrames(frame);
}

}  // namespace engine_core::utilities
