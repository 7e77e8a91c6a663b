/*
 * Evaluates keyed curves by cubic interpolation and computes gradient noise on a grid. `At`
 * searches the sorted keys for the pair around a time and blends their values and slopes, while
 * `Noise` stores nothing and derives its slopes from hashed grid corners.
 */
#include "platform/animation/curve.h"

namespace platform {

Curve Curve::Linear(float fromTime, float from, float toTime, float to) {
    // Two keys at the same time would divide by zero, so they get slope 0. From value 10 at time 0
    // to 20 at time 2 the slope is 5 at both keys, which makes the cubic in `At` a straight line.
    float slope = toTime == fromTime ? 0 : (to - from) / (toTime - fromTime);
    return {{{fromTime, from, slope, slope}, {toTime, to, slope, slope}}};
}

float Curve::At(float time) const {
    if (keys.IsEmpty()) return 0;
    // Finds the first key later than `time`. A time exactly on a key thus belongs to the segment
    // after it, and `span` can't be 0 even if two keys share a time.
    auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                 [](float wanted, const CurveKey& key) { return wanted < key.time; });
    if (next == keys.begin()) return keys.First().value;
    if (next == keys.end()) return keys.Last().value;
    const CurveKey& a = *(next - 1);
    const CurveKey& b = *next;
    float span = b.time - a.time;
    float t = (time - a.time) / span;
    float t2 = t * t, t3 = t2 * t;
    // Slopes are per unit of time but `t` runs from 0 to 1, hence the factor `span`.
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * span * a.slopeOut + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * span * b.slopeIn;
}

float Noise(float x, float y) {
    // The slope at each corner of a grid follows from a hash of the corner. Between the corners the slopes are blended
    // smoothly.
    auto slope = [](int32_t cx, int32_t cy, float dx, float dy) {
        // Unsigned arithmetic wraps around, so large and negative corners are fine here.
        uint32_t hash = static_cast<uint32_t>(cx) * 374761393u + static_cast<uint32_t>(cy) * 668265263u;
        hash = (hash ^ (hash >> 13)) * 1274126177u;
        switch ((hash ^ (hash >> 16)) & 7) {
            case 0: return dx + dy;
            case 1: return dx - dy;
            case 2: return -dx + dy;
            case 3: return -dx - dy;
            case 4: return 1.4142136f * dx;
            case 5: return -1.4142136f * dx;
            case 6: return 1.4142136f * dy;
            default: return -1.4142136f * dy;
        }
    };
    auto fade = [](float t) { return t * t * t * (t * (t * 6 - 15) + 10); };
    float floorX = std::floor(x), floorY = std::floor(y);
    auto cx = static_cast<int32_t>(floorX), cy = static_cast<int32_t>(floorY);
    float dx = x - floorX, dy = y - floorY;
    float below = std::lerp(slope(cx, cy, dx, dy), slope(cx + 1, cy, dx - 1, dy), fade(dx));
    float above = std::lerp(slope(cx, cy + 1, dx, dy - 1), slope(cx + 1, cy + 1, dx - 1, dy - 1), fade(dx));
    // At whole coordinates the offsets are 0, so the result there is exactly 0.5.
    return 0.5f + 0.5f * std::lerp(below, above, fade(dy));
}

}  // namespace platform
