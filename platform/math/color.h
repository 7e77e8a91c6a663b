#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "platform/optional.h"

namespace platform {

// Red, green, blue and opacity, each from 0 to 1.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    // From 0xRRGGBB.
    static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
        return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
                static_cast<float>(rgb & 255) / 255, alpha};
    }
    // "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" or a common name such as "red".
    static Optional<Color> Parse(std::string_view text);
    // "RRGGBBAA".
    std::string ToHex() const;

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    friend constexpr Color operator+(Color a, Color b) { return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a}; }
    friend constexpr Color operator-(Color a, Color b) { return {a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a}; }
    friend constexpr Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
    friend constexpr Color operator*(Color a, float b) { return {a.r * b, a.g * b, a.b * b, a.a * b}; }
    friend constexpr bool operator==(Color, Color) = default;
};

namespace colors {
inline constexpr Color kWhite = {1, 1, 1, 1};
inline constexpr Color kBlack = {0, 0, 0, 1};
inline constexpr Color kClear = {0, 0, 0, 0};
}  // namespace colors

}  // namespace platform
