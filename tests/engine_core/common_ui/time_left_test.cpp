/*
 * Checks two helpers that follow the server's clock: a label that counts down to an end, and a
 * loop that asks again when its last answer has run out. The fixture sets the clock to a fixed
 * noon. The tests then jump ahead by syncing another time, or let time pass in frames of 0.1
 * seconds.
 */
#include <gmock/gmock.h>

#include "engine_core/apps/app_time.h"
#include "engine_core/common_ui/controls/keep_current.h"
#include "engine_core/common_ui/controls/time_left_ui.h"
#include "framework/api/api_exception.h"
#include "platform/device/device.h"
#include "platform/text/string_tables.h"
#include "tests/platform/ui/ui_test.h"

namespace engine_core::common_ui {
namespace {

using apps::AppTime;

class TimeLeftTest : public platform::UiTest {
protected:
    TimeLeftTest() { AppTime::SyncTime("2026-12-23 12:00:00"); }
    ~TimeLeftTest() override { AppTime::InitializeStaticFields(); }
    static void Seconds(int32_t count) {
        for (int32_t i = 0; i < 10 * count; ++i) FrameLoop::RunFrame(0.1);
    }
    static DateTime At(int32_t hour, int32_t minute = 0) { return {2026, 12, 23, hour, minute}; }
};

TEST_F(TimeLeftTest, TellsEachEndOnceAndNeverAtOnce) {
    Ref<SceneObject> object = Add("time", root, {0, 0, 100, 50});
    auto text = object->Add<OrnTextUI>();
    auto timeLeft = object->Add<TimeLeftUI>();
    int32_t ends = 0;
    // A screen may load its list again at this moment, and get the same end again.
    timeLeft->OnEnded().Subscribe(*object->Get<TimeLeftUI>(), [&](Unit) {
        ++ends;
        // 13:00 is already past here. If Show told of that at once, this handler would call itself
        // without end.
        timeLeft->Show(At(13), "[{0}]");
    });
    timeLeft->Show(At(13, 30), "[{0}]");
    const std::string first = text->Text();
    EXPECT_THAT(first, testing::HasSubstr("1"));
    AppTime::SyncTime("2026-12-23 13:29:00");
    Seconds(1);
    std::string lastMinute = text->Text();
    EXPECT_THAT(lastMinute, testing::StartsWith("["));
    EXPECT_NE(lastMinute, first);
    AppTime::SyncTime("2026-12-23 13:30:00");
    EXPECT_EQ(ends, 0);
    FrameLoop::RunFrame(0.1);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(text->Text(), "");
    // The new time has also ended.
    Seconds(3);
    // The handler has shown 13:00 twice by now, but the same end is told only once, so the count
    // stops at 2.
    EXPECT_EQ(ends, 2);
    timeLeft->Show(DateTime::Max());
    Seconds(3);
    EXPECT_EQ(ends, 2);
    EXPECT_EQ(text->Text(), "");
}

TEST_F(TimeLeftTest, WhatIsKeptCurrentIsAskedForAtTheServersTime) {
    int32_t asked = 0;
    bool fails = false;
    CancellationSource page;
    KeepCurrent(page.Token(), [&](CancellationToken) -> Task<DateTime> {
        ++asked;
        if (fails) throw framework::APIException(framework::APIResultCode::TimeOut, 0, {}, "slow");
        // The time is passed as a parameter because a coroutine keeps its parameters, but not the
        // captures of a temporary lambda.
        return [](DateTime next) static -> Task<DateTime> { co_return next; }(At(12, 5));
    });
    EXPECT_EQ(asked, 1);
    Seconds(5);
    EXPECT_EQ(asked, 1);
    // The clock is set forward, so the time of the next question has passed. After this, there is one question a second
    // at most.
    AppTime::SyncTime("2026-12-23 12:05:00");
    FrameLoop::RunFrame(0.1);
    EXPECT_EQ(asked, 2);
    FrameLoop::RunFrame(0.1);
    EXPECT_EQ(asked, 2);
    fails = true;
    Seconds(1);
    EXPECT_EQ(asked, 3);
    Seconds(9);
    // A failed question is repeated after about ten seconds: there is none after 9, but one by 11.
    // The second failure in a row brings a longer wait, so the 15 seconds further down pass
    // without a question.
    EXPECT_EQ(asked, 3);
    Seconds(2);
    EXPECT_EQ(asked, 4);
    Seconds(15);
    EXPECT_EQ(asked, 4);
    // Coming back from a pause cuts that wait short.
    Device::Paused().Send(true);
    Device::Paused().Send(false);
    Seconds(1);
    EXPECT_EQ(asked, 5);
    page.Cancel();
    Seconds(200);
    EXPECT_EQ(asked, 5);
}

}  // namespace
}  // namespace engine_core::common_ui
