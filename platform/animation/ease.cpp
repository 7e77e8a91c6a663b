/*
 * Turns a fraction of time into eased progress. `EaseAt` splits the kind into a family and a
 * direction and derives the three directions from the accelerating curve of `In`; only bounce is
 * defined by its decelerating curve, `OutBounce`, which `In` mirrors.
 */
#include "platform/animation/ease.h"

#include <numbers>

namespace platform {
namespace {

double OutBounce(double t) {
    constexpr double height = 7.5625, width = 2.75;
    if (t < 1 / width) return height * t * t;
    // The later and lower bounces, each with its end, its middle and its lowest point.
    for (auto [end, middle, low] : {std::array{2.0, 1.5, 0.75}, {2.5, 2.25, 0.9375}, {3.0, 2.625, 0.984375}}) {
        // For t = 0.5, the first entry applies, as 0.5 < 2 / 2.75, and the result is about 0.766.
        if (t < end / width || end == 3.0) return height * (t - middle / width) * (t - middle / width) + low;
    }
    return 1;
}

// The accelerating half of each kind. The other halves mirror it.
double In(int family, double t) {
    constexpr double pi = std::numbers::pi;
    switch (family) {
        case 0: return 1 - std::cos(t * pi / 2);
        case 1: return t * t;
        case 2: return t * t * t;
        case 3: return t * t * t * t;
        case 4: return t * t * t * t * t;
        // The power is still about 0.001 at 0, so the start is set to exactly 0.
        case 5: return t <= 0 ? 0 : std::pow(2, 10 * (t - 1));
        case 6: return 1 - std::sqrt(1 - t * t);
        case 7: return t * t * (2.70158 * t - 1.70158);
        case 8: return t <= 0 || t >= 1 ? t : -std::pow(2, 10 * (t - 1)) * std::sin((t - 1.075) * 2 * pi / 0.3);
        default: return 1 - OutBounce(1 - t);
    }
}

}  // namespace

double EaseAt(Ease ease, double share) {
    double t = std::clamp(share, 0.0, 1.0);
    if (ease == Ease::Linear) return t;
    // Relies on the order of `Ease`: after Linear, three directions per family, in the order of
    // the cases in `In`. InOutQuad has index 5, so family 1 and direction 2; at share 0.25 it
    // gives 0.5 * 0.5 / 2 = 0.125.
    int index = static_cast<int>(ease) - 1;
    int family = index / 3;
    switch (index % 3) {
        case 0: return In(family, t);
        case 1: return 1 - In(family, 1 - t);
        default: return t < 0.5 ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2;
    }
}

}  // namespace platform
