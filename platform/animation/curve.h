#pragma once

#include "platform/record.h"

namespace platform {

struct CurveKey {
    float time = 0;
    float value = 0;
    float slopeIn = 0;  // value per time, before the key
    float slopeOut = 0;  // value per time, after the key
};
RECORD(CurveKey, time, value, slopeIn, slopeOut)

// A smooth curve through its keys, which are sorted by time. Before the first and after the last key, the value stays
// the same.
struct Curve {
    List<CurveKey> keys;

    static Curve Linear(float fromTime, float from, float toTime, float to);

    float At(float time) const;
    float Length() const { return keys.IsEmpty() ? 0 : keys.Last().time; }
};
RECORD(Curve, keys)

// Smooth noise in a plane, from about 0 to 1. The same place always has the same value.
float Noise(float x, float y);

}  // namespace platform
