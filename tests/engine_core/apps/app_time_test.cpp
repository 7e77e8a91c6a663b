/*
 * Checks that the server's time runs on with the real clock after a reply, and that a reply in the
 * wrong format changes nothing.
 */
#include "engine_core/apps/app_time.h"

#include <gmock/gmock.h>

#include "platform/loop/frame_loop.h"

namespace engine_core::apps {
namespace {

class AppTimeTest : public testing::Test {
protected:
    // The time is static and would otherwise carry over into later tests.
    ~AppTimeTest() override { AppTime::InitializeStaticFields(); }
};

TEST_F(AppTimeTest, RunsOnFromTheLastReply) {
    double before = Clock::RealTime();
    AppTime::SyncTime("2026-01-01 00:00:00");
    // The sync happened somewhere between before and synced, so the two readings bound how much
    // time can have passed.
    double synced = Clock::RealTime();
    while (Clock::RealTime() < synced + 0.01) FrameLoop::RunFrame(0);
    TimeSpan passed = AppTime::Now() - DateTime(2026, 1, 1);
    EXPECT_GT(passed.TotalSeconds(), 0.009);
    EXPECT_LT(passed.TotalSeconds(), Clock::RealTime() - before + 0.001);

    EXPECT_THROW(AppTime::SyncTime("2026-01-02"), FormatError);
    EXPECT_EQ(AppTime::ServerTime(), DateTime(2026, 1, 1));
}

}  // namespace
}  // namespace engine_core::apps
