#pragma once

#include "platform/record.h"

namespace platform {

struct CurveKey {
    float time = 0;
    float value = 0;
    float slopeIn = 0;   // value per time, arriving
    float slopeOut = 0;  // and leaving
};
RECORD(CurveKey, time, value, slopeIn, slopeOut)

// A smooth line through its keys, which stand in the order of time. Outside of them it holds its end values.
struct Curve {
    List<CurveKey> keys;

    static Curve Linear(float fromTime, float from, float toTime, float to);

    float At(float time) const;
    float Length() const { return keys.IsEmpty() ? 0 : keys.Last().time; }
};
RECORD(Curve, keys)

// Smooth noise in the plane, about 0 to 1 and the same for the same place.
float Noise(float x, float y);

}  // namespace platform
