#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::utilities {

// Waits in seconds of scaled time that pass faster at a higher `timeScale`: the speed at which a training run plays its
// effects. The speed is read once, at the start. With `getCancelFlagFunc` the wait also ends, well, in the first frame
// in which that is true: a tap that skips.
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
