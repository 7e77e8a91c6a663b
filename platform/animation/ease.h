#pragma once

#include "platform/record.h"

namespace platform {

// How a change is spread over its time.
ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
     OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc,
     InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce)

// From 0 at 0 to 1 at 1; some go beyond in between.
double EaseAt(Ease ease, double share);

}  // namespace platform
