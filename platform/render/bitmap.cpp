#include "platform/render/bitmap.h"

#include <png.h>

#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_STATIC
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#define STBI_NO_STDIO
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Weverything"
#include <stb/stb_image.h>
#pragma clang diagnostic pop

namespace platform {

// The largest textures that phones support. Larger pictures aren't even decoded.
constexpr int LargestSide = 8192;

Optional<Bitmap> Bitmap::Decode(std::span<const uint8_t> file) {
    int width = 0, height = 0, channels = 0;
    int size = static_cast<int>(std::min<size_t>(file.size(), std::numeric_limits<int>::max()));
    if (!stbi_info_from_memory(file.data(), size, &width, &height, &channels)) return {};
    if (width > LargestSide || height > LargestSide) return {};
    stbi_set_flip_vertically_on_load_thread(1);
    std::unique_ptr<uint8_t, decltype(&stbi_image_free)> pixels(
        stbi_load_from_memory(file.data(), size, &width, &height, &channels, 4), stbi_image_free);
    if (!pixels) return {};
    Bitmap image(width, height);
    std::memcpy(image.pixels.data(), pixels.get(), image.pixels.size() * sizeof(Color32));
    return image;
}

namespace {

png_image Describe(const Bitmap& bitmap) {
    png_image png = {};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<uint32_t>(bitmap.width);
    png.height = static_cast<uint32_t>(bitmap.height);
    png.format = PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST;
    return png;
}

}  // namespace

// The negative stride makes both functions write the last row first.
std::string Bitmap::ToPng() const {
    png_image png = Describe(*this);
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    std::string bytes(size, '\0');
    if (!png_image_write_to_memory(&png, bytes.data(), &size, 0, pixels.data(), -width * 4, nullptr)) {
        throw Error(std::string("Can't write a picture: ") + png.message);
    }
    bytes.resize(size);
    return bytes;
}

void Bitmap::SavePng(const std::string& path) const {
    png_image png = Describe(*this);
    if (!png_image_write_to_file(&png, path.c_str(), 0, pixels.data(), -width * 4, nullptr)) {
        throw Error("Can't write the picture " + path + ": " + png.message);
    }
}

}  // namespace platform
