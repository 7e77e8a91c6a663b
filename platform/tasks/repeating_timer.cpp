#include "platform/tasks/repeating_timer.h"

#include <set>

#include "platform/tasks/task.h"
#include "platform/tasks/waits.h"

namespace platform {

namespace {

std::set<std::string> running;

Task<> Repeat(std::string key, int64_t milliseconds, std::function<void()> action, CancellationToken token) {
    struct Running {
        explicit Running(const std::string& key) : key(key) { running.insert(key); }
        Running(const Running&) = delete;
        ~Running() { running.erase(key); }
        const std::string& key;
    } entry(key);
    for (;;) {
        action();
        co_await Delay(milliseconds, token);
    }
}

}  // namespace

void RepeatingTimer::Start(std::string key, int64_t milliseconds, std::function<void()> action,
                           CancellationToken token) {
    if (IsRunning(key) || token.IsCancelled()) return;
    Detach(Repeat(std::move(key), milliseconds, std::move(action), std::move(token)));
}

bool RepeatingTimer::IsRunning(const std::string& key) {
    return running.contains(key);
}

}  // namespace platform
