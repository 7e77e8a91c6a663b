#pragma once

#include <functional>

#include "platform/tasks/cancellation.h"
#include "platform/tasks/task.h"

namespace platform {

// All waits check their token first, and fail with a `CancelledError` as soon as it is canceled.

// These wait for a condition. It is checked in each update step, beginning with the next one. If the token is canceled
// at the same time, the wait fails.
Task<> WaitUntil(std::function<bool()> condition, CancellationToken token = {});
Task<> WaitWhile(std::function<bool()> condition, CancellationToken token = {});
Task<> NextFrame(CancellationToken token = {});
Task<> WaitFrames(int32_t count, CancellationToken token = {});
// Waits for some milliseconds of scaled time. The frame in which it began doesn't count, and it takes at least one
// frame.
Task<> Delay(int64_t milliseconds, CancellationToken token = {});
// Waits for the next such point, which can be in this frame.
Task<> EndOfFrame(CancellationToken token = {});
// Waits until the token is canceled.
Task<> Never(CancellationToken token);

}  // namespace platform
