/*
 * These tests check a delay that can be sped up, ended early by a flag or cancelled by a token.
 * They step the frame loop by hand, so the waits pass without real time.
 */
#include "engine_core/utilities/async_task_utility.h"

#include <gtest/gtest.h>

#include "platform/loop/frame_loop.h"

using namespace engine_core;
using engine_core::utilities::AsyncTaskUtility;

namespace {

// Runs frames of a tenth of a second until the task ends, and returns their number.
int32_t FramesUntilEnd(const Task<>& task) {
    int32_t frames = 0;
    // The limit keeps a task that never ends from hanging the test.
    for (; task.IsRunning() && frames < 100; ++frames) FrameLoop::RunFrame(0.1);
    return frames;
}

TEST(DelaySeconds, PassesFasterAtAHigherSpeedThatIsReadOnce) {
    int32_t reads = 0;
    auto speed = [&] {
        ++reads;
        return 2.0f;
    };
    int32_t normal = FramesUntilEnd(AsyncTaskUtility::DelaySeconds(2, 1.0f));
    int32_t fast = FramesUntilEnd(AsyncTaskUtility::DelaySeconds(2, speed));
    // Two seconds are about 20 frames at normal speed and 10 at double speed. Comparing the
    // difference cancels out an extra frame at the start or end.
    EXPECT_EQ(normal - fast, 10);
    EXPECT_EQ(reads, 1);
}

TEST(DelaySeconds, EndsEarlyByTheFlagAndFailsByTheToken) {
    bool skip = false;
    auto isSkipped = [&] { return skip; };
    Task<> wait = AsyncTaskUtility::DelaySeconds(2, 1.0f, isSkipped);
    FrameLoop::RunFrame(0.1);
    EXPECT_TRUE(wait.IsRunning());
    skip = true;
    FrameLoop::RunFrame(0.1);
    EXPECT_FALSE(wait.IsRunning());
    // Result would throw if the flag had made the task fail.
    wait.Result();

    skip = false;
    CancellationSource source;
    Task<> cancelled = AsyncTaskUtility::DelaySeconds(2, [] { return 1.0f; }, isSkipped, source.Token());
    source.Cancel();
    FrameLoop::RunFrame(0.1);
    EXPECT_THROW(cancelled.Result(), CancelledError);
    // No frame runs for these two: a cancelled token and an empty flag function fail at once.
    EXPECT_THROW(AsyncTaskUtility::DelaySeconds(2, 1.0f, isSkipped, source.Token()).Result(), CancelledError);
    EXPECT_THROW(AsyncTaskUtility::DelaySeconds(2, 1.0f, AsyncTaskUtility::CancelFlag()).Result(), ArgumentNullError);
}

}  // namespace
