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

    // Makes a color from 0xRRGGBB.
    static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
        return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
                static_cast<float>(rgb & 255) / 255, alpha};
    }
    // Reads "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" or a common name such as "red".
    static Optional<Color> Parse(std::string_view text);
    // Writes the color as "RRGGBBAA".
    std::string ToHex() const;

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    friend constexpr Color operator+(Color a, Color b) { return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a}; }
    friend constexpr Color operator-(Color a, Color b) { return {a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a}; }
    friend constexpr Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
    friend constexpr Color operator*(Color a, float b) { return {a.r * b, a.g * b, a.b * b, a.a * b}; }
    friend constexpr bool operator==(Color, Color) = default;
};

// A color with a byte for each part, as vertices and pictures store it.
struct Color32 {
    uint8_t r = 255;
    uint8_t g = 255;
    uint8_t b = 255;
    uint8_t a = 255;

    constexpr Color32() = default;
    constexpr Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    constexpr Color32(Color color) : r(Byte(color.r)), g(Byte(color.g)), b(Byte(color.b)), a(Byte(color.a)) {}
    constexpr operator Color() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }

    friend constexpr Color32 operator*(Color32 x, Color32 y) {
        return {Product(x.r, y.r), Product(x.g, y.g), Product(x.b, y.b), Product(x.a, y.a)};
    }
    friend constexpr bool operator==(Color32, Color32) = default;

private:
    static constexpr uint8_t Byte(float share) {
        return static_cast<uint8_t>((share < 0 ? 0 : share > 1 ? 1 : share) * 255 + 0.5f);
    }
    static constexpr uint8_t Product(uint32_t x, uint32_t y) { return static_cast<uint8_t>((x * y + 127) / 255); }
};

namespace colors {
inline constexpr Color White = {1, 1, 1, 1};
inline constexpr Color Black = {0, 0, 0, 1};
inline constexpr Color Clear = {0, 0, 0, 0};
}  // namespace colors

}  // namespace platform
