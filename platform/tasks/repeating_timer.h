#pragma once

#include <functional>
#include <string>

#include "platform/tasks/cancellation.h"

namespace platform {

// Something that is done at once and then again after every interval, until the token is canceled. Each has a key,
// such as the name of the button that shows a countdown; while one runs, starting it again does nothing.
struct RepeatingTimer {
    static void Start(std::string key, int64_t milliseconds, std::function<void()> action, CancellationToken token);
    static bool IsRunning(const std::string& key);
};

}  // namespace platform
