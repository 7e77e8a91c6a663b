#include "platform/tasks/turns.h"

#include "platform/tasks/waits.h"

namespace platform {

Task<ScopedHold> Turns::Take(CancellationToken token) {
    if (line.empty() && holds.Count() < atOnce) co_return holds.Take();

    // A place in the line. It is left when the task gets its turn or gives up.
    struct Place {
        explicit Place(std::deque<const void*>& line) : line(line) { line.push_back(this); }
        Place(const Place&) = delete;
        ~Place() { std::erase(line, this); }
        bool IsFirst() const { return line.front() == this; }
        std::deque<const void*>& line;
    } place(line);
    co_await WaitUntil([&] { return place.IsFirst() && holds.Count() < atOnce; }, token);
    co_return holds.Take();
}

}  // namespace platform
