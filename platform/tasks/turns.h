#pragma once

#include <deque>

#include "platform/tasks/scoped_hold.h"
#include "platform/tasks/task.h"

namespace platform {

// A lock for tasks, which get it in the order in which they have asked:
//
//     ScopedHold turn = co_await turns->Take(token);
class Turns final : public Object {
public:
    // The number of tasks that can hold the lock at once.
    explicit Turns(int32_t atOnce = 1) : atOnce(atOnce) {}

    Task<ScopedHold> Take(CancellationToken token = {});
    int32_t Count() const { return holds.Count(); }

private:
    int32_t atOnce;
    Holds holds;
    std::deque<const void*> line;
};

}  // namespace platform
