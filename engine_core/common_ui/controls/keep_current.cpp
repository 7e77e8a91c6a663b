#include "engine_core/common_ui/controls/keep_current.h"

#include "engine_core/apps/app_time.h"
#include "framework/api/api_exception.h"
#include "framework/core/boxed.h"
#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"

namespace engine_core::common_ui {

namespace {

using Ask = std::function<Task<DateTime>(CancellationToken)>;

constexpr double ShortestPause = 1;
constexpr double FirstPauseAfterFailure = 10;
constexpr double LongestPauseAfterFailure = 60;

Task<> Keep(Ask ask, CancellationToken token) {
    auto isBack = New<Boxed<bool>>(false);
    Subscription resumed = Device::Paused().Subscribe(token, [isBack](bool isPaused) { isBack->value = !isPaused; });
    double pause = FirstPauseAfterFailure;
    while (true) {
        const double earliest = Clock::Time() + ShortestPause;
        isBack->value = false;
        // The server's clock may be moved on meanwhile, so both the time and the pause are checked in each frame.
        DateTime next = DateTime::Min();
        double nextTry = 0;
        try {
            next = co_await ask(token);
            pause = FirstPauseAfterFailure;
        } catch (const framework::APIException&) {
            nextTry = Clock::Time() + pause;
            pause = std::min(2 * pause, LongestPauseAfterFailure);
        }
        co_await WaitUntil(
            [=] {
                double now = Clock::Time();
                return now >= earliest && (isBack->value || (now >= nextTry && apps::AppTime::Now() >= next));
            },
            token);
    }
}

}  // namespace

void KeepCurrent(CancellationToken token, Ask ask) {
    Detach(Keep(std::move(ask), std::move(token)));
}

}  // namespace engine_core::common_ui
