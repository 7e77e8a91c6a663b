#pragma once

#include "platform/record.h"

namespace platform {

// The ways to spread a change over its time.
ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
     OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc,
     InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce)

// The progress at this fraction of the time: from 0 at the start to 1 at the end. Some kinds go beyond that in between.
double EaseAt(Ease ease, double share);

}  // namespace platform
