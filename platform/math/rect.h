#pragma once

#include <algorithm>

#include "platform/math/vector.h"

namespace platform {

// A rectangle whose sides are parallel to the axes. (x, y) is the lower left corner.
struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    static constexpr Rect FromEdges(float left, float bottom, float right, float top) {
        return {left, bottom, right - left, top - bottom};
    }

    constexpr float XMax() const { return x + width; }
    constexpr float YMax() const { return y + height; }
    constexpr Vector2 Min() const { return {x, y}; }
    constexpr Vector2 Max() const { return {XMax(), YMax()}; }
    constexpr Vector2 Size() const { return {width, height}; }
    constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }

    constexpr bool IsEmpty() const { return width <= 0 || height <= 0; }
    constexpr bool Contains(Vector2 p) const { return p.x >= x && p.x < XMax() && p.y >= y && p.y < YMax(); }
    constexpr bool Overlaps(const Rect& other) const {
        return other.x < XMax() && x < other.XMax() && other.y < YMax() && y < other.YMax();
    }
    constexpr Rect Union(const Rect& other) const {
        return FromEdges(std::min(x, other.x), std::min(y, other.y), std::max(XMax(), other.XMax()),
                         std::max(YMax(), other.YMax()));
    }
    // The rectangle, larger by the same amount on every side.
    constexpr Rect Expanded(float by) const { return {x - by, y - by, width + 2 * by, height + 2 * by}; }

    friend constexpr bool operator==(const Rect&, const Rect&) = default;
};

// The middle part of a picture that fills an area of this size without being stretched, as fractions of the picture.
constexpr Rect PartThatFills(Vector2 area, Vector2 picture) {
    float ratio = area.x * picture.y, ownRatio = area.y * picture.x;
    if (!(ratio > 0) || !(ownRatio > 0)) return {0, 0, 1, 1};
    Vector2 share = {std::min(ratio / ownRatio, 1.0f), std::min(ownRatio / ratio, 1.0f)};
    return {(1 - share.x) / 2, (1 - share.y) / 2, share.x, share.y};
}

// A box in the world whose sides are parallel to the axes.
struct Bounds {
    Vector3 min;
    Vector3 max;

    constexpr Vector3 Center() const { return (min + max) * 0.5f; }
    constexpr Vector3 Size() const { return max - min; }
    constexpr void Include(Vector3 p) {
        min = {std::min(min.x, p.x), std::min(min.y, p.y), std::min(min.z, p.z)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y), std::max(max.z, p.z)};
    }

    friend constexpr bool operator==(const Bounds&, const Bounds&) = default;
};

}  // namespace platform
