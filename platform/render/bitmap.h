#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "platform/math/color.h"
#include "platform/optional.h"

namespace platform {

// Pixels in memory. The first row is the lowest, and colors aren't multiplied with their opacity.
struct Bitmap {
    int32_t width = 0;
    int32_t height = 0;
    std::vector<Color32> pixels;

    Bitmap() = default;
    Bitmap(int32_t width, int32_t height, Color32 color = {})
        : width(width), height(height), pixels(static_cast<size_t>(width) * static_cast<size_t>(height), color) {}

    Color32& At(int32_t x, int32_t y) {
        return pixels[static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)];
    }
    Color32 At(int32_t x, int32_t y) const { return const_cast<Bitmap*>(this)->At(x, y); }

    // Reads a PNG or JPEG file. No value if it has no picture. Safe on worker threads.
    static Optional<Bitmap> Decode(std::span<const uint8_t> file);
    // The bytes of a PNG file.
    std::string ToPng() const;
    void SavePng(const std::string& path) const;
};

}  // namespace platform
