#pragma once

#include <functional>

#include "platform/tasks/cancellation.h"
#include "platform/tasks/task.h"

namespace platform {

// All waits test their token first, and fail with `CancelledError` as soon as it is cancelled.

// Tested in each update step, first in the next one. Cancellation wins over a condition that came true.
Task<> WaitUntil(std::function<bool()> condition, CancellationToken token = {});
Task<> WaitWhile(std::function<bool()> condition, CancellationToken token = {});
Task<> NextFrame(CancellationToken token = {});
Task<> WaitFrames(int32_t count, CancellationToken token = {});
// Whole milliseconds of scaled time. The frame it began in doesn't count, and it takes at least one frame.
Task<> Delay(int64_t milliseconds, CancellationToken token = {});
// Resume at the next such point, in this frame if it is still ahead.
Task<> BeforeLate(CancellationToken token = {});
Task<> EndOfFrame(CancellationToken token = {});
// Ends only by cancellation.
Task<> Never(CancellationToken token);

}  // namespace platform
