#pragma once

#include "platform/math/vector.h"
#include "platform/record.h"

namespace engine_core::utilities {

ENUM(AnchorType, TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottomCenter,
     BottomRight)

// The anchor as a place in the unit square. (0, 0) is its lower left corner.
constexpr platform::Vector2 GetAnchorVector(AnchorType type) {
    auto place = static_cast<int32_t>(type);
    if (place < 0 || place > 8) return {0.5f, 0.5f};
    return {static_cast<float>(place % 3) * 0.5f, 1 - static_cast<float>(place / 3) * 0.5f};
}

}  // namespace engine_core::utilities
