#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::utilities {

// Waits in seconds of the game's time, which are shortened by a higher `timeScale`. Trainings use it for the speed of
// their effects. The factor is read once at the beginning. If `getCancelFlagFunc` returns true, the wait ends at once
// and without an error, for example when the player taps to skip.
struct AsyncTaskUtility {
    using TimeScale = std::function<float()>;
    using CancelFlag = std::function<bool()>;

    static Task<> DelaySeconds(float delaySeconds, float timeScale, CancellationToken token = {});
    static Task<> DelaySeconds(float delaySeconds, TimeScale getTimeScaleFunc, CancellationToken token = {});
    static Task<> DelaySeconds(float delaySeconds, float timeScale, CancelFlag getCancelFlagFunc,
                               CancellationToken token = {});
    static Task<> DelaySeconds(float delaySeconds, TimeScale getTimeScaleFunc, CancelFlag getCancelFlagFunc,
                               CancellationToken token = {});
};

}  // namespace engine_core::utilities
