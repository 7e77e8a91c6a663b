#pragma once

#include <cstdint>

namespace platform {

// A cell of a grid.
struct Vector2Int {
    int32_t x = 0;
    int32_t y = 0;

    friend constexpr Vector2Int operator+(Vector2Int a, Vector2Int b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2Int operator-(Vector2Int a, Vector2Int b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr bool operator==(Vector2Int, Vector2Int) = default;
};

}  // namespace platform
