/*
 * Turns a wait in seconds into a delay in whole milliseconds. The overloads that take functions
 * check them, read the time scale once and pass the number on, so the conversion happens in one
 * place. With a cancel flag, the delay and the flag run as a race.
 */
#include "engine_core/utilities/async_task_utility.h"

#include "platform/data/number.h"

namespace engine_core::utilities {

Task<> AsyncTaskUtility::DelaySeconds(float delaySeconds, float timeScale, CancellationToken token) {
    // 1.5 seconds at a scale of 2 become 750 milliseconds.
    double milliseconds = static_cast<double>(delaySeconds / timeScale) * 1000;
    return Delay(ToInt64(RoundHalfToEven(milliseconds)), std::move(token));
}

Task<> AsyncTaskUtility::DelaySeconds(float delaySeconds, TimeScale getTimeScaleFunc, CancellationToken token) {
    // This overload isn't a coroutine, so the error is thrown by the call itself.
    if (!getTimeScaleFunc) throw ArgumentNullError("getTimeScaleFunc");
    return DelaySeconds(delaySeconds, getTimeScaleFunc(), std::move(token));
}

Task<> AsyncTaskUtility::DelaySeconds(float delaySeconds, float timeScale, CancelFlag getCancelFlagFunc,
                                      CancellationToken token) {
    if (!getCancelFlagFunc) throw ArgumentNullError("getCancelFlagFunc");
    RenewableSource race;
    CancellationToken both = race.Renew(token);
    List<Task<>> waits{DelaySeconds(delaySeconds, timeScale, both), WaitUntil(std::move(getCancelFlagFunc), both)};
    int32_t first = co_await WhenAny(waits);
    // WhenAny only tells which wait ended first. Awaiting that one passes its error or
    // cancellation on to the caller.
    co_await waits[first];
}

Task<> AsyncTaskUtility::DelaySeconds(float delaySeconds, TimeScale getTimeScaleFunc, CancelFlag getCancelFlagFunc,
                                      CancellationToken token) {
    if (!getTimeScaleFunc) throw ArgumentNullError("getTimeScaleFunc");
    if (!getCancelFlagFunc) throw ArgumentNullError("getCancelFlagFunc");
    return DelaySeconds(delaySeconds, getTimeScaleFunc(), std::move(getCancelFlagFunc), std::move(token));
}

}  // namespace engine_core::utilities
