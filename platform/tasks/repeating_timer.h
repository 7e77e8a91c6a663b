#pragma once

#include <functional>
#include <string>

#include "platform/tasks/cancellation.h"

namespace platform {

// Calls a function at once and then after every interval, until the token is canceled. Each timer has a key, such as
// the name of the button that shows a countdown. While it runs, starting it again does nothing.
struct RepeatingTimer {
    static void Start(std::string key, int64_t milliseconds, std::function<void()> action, CancellationToken token);
    static bool IsRunning(const std::string& key);
};

}  // namespace platform
