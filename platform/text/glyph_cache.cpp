#include "platform/text/glyph_cache.h"

#include <ft2build.h>

#include "platform/loop/frame_loop.h"

#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace platform {
namespace {

// These pages need 64 MB.
constexpr int32_t MostPages = 4;
constexpr double BetweenTrims = 20;

// The pixels of a letter. The first row is the lowest, and colors are multiplied with their opacity.
struct LetterPicture {
    int32_t left = 0;
    int32_t bottom = 0;
    int32_t width = 0;
    int32_t height = 0;
    std::vector<Color32> pixels;

    bool IsEmpty() const { return pixels.empty(); }
};

LetterPicture FromGrey(const FT_Bitmap& source, int32_t left, int32_t top) {
    auto width = static_cast<int32_t>(source.width), height = static_cast<int32_t>(source.rows);
    LetterPicture result = {left, top - height, width, height, {}};
    result.pixels.reserve(static_cast<size_t>(width) * static_cast<size_t>(height));
    for (int32_t row = height - 1; row >= 0; --row) {
        const uint8_t* line = source.buffer + static_cast<ptrdiff_t>(row) * source.pitch;
        for (int32_t x = 0; x < width; ++x) result.pixels.push_back({line[x], line[x], line[x], line[x]});
    }
    return result;
}

// Color fonts have pictures in a single size. To change the size, each new pixel gets the average of those that it
// covers.
LetterPicture FromColors(const FT_Bitmap& source, int32_t left, int32_t top, float scale) {
    auto width = static_cast<int32_t>(source.width), height = static_cast<int32_t>(source.rows);
    LetterPicture result;
    result.width = std::max(1, static_cast<int32_t>(std::lround(static_cast<float>(width) * scale)));
    result.height = std::max(1, static_cast<int32_t>(std::lround(static_cast<float>(height) * scale)));
    result.left = static_cast<int32_t>(std::lround(static_cast<float>(left) * scale));
    result.bottom = static_cast<int32_t>(std::lround(static_cast<float>(top - height) * scale));
    result.pixels.reserve(static_cast<size_t>(result.width) * static_cast<size_t>(result.height));
    for (int32_t y = result.height - 1; y >= 0; --y) {
        for (int32_t x = 0; x < result.width; ++x) {
            int32_t fromX = x * width / result.width, toX = std::max(fromX + 1, (x + 1) * width / result.width);
            int32_t fromY = y * height / result.height, toY = std::max(fromY + 1, (y + 1) * height / result.height);
            uint32_t sum[4] = {};
            for (int32_t row = fromY; row < toY; ++row) {
                const uint8_t* pixel = source.buffer + static_cast<ptrdiff_t>(row) * source.pitch + fromX * 4;
                for (int32_t i = 0; i < (toX - fromX) * 4; ++i) sum[i % 4] += pixel[i];
            }
            auto count = static_cast<uint32_t>((toX - fromX) * (toY - fromY));
            auto part = [&](int32_t i) { return static_cast<uint8_t>(sum[i] / count); };
            result.pixels.push_back({part(2), part(1), part(0), part(3)});
        }
    }
    return result;
}

LetterPicture Outlined(FT_GlyphSlot slot, float outline) {
    static FT_Stroker stroker = [&] {
        FT_Stroker made = nullptr;
        FT_Stroker_New(slot->library, &made);
        return made;
    }();
    FT_Stroker_Set(stroker, static_cast<FT_Fixed>(outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                   0);
    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(slot, &glyph) != 0) return {};
    LetterPicture result;
    if (FT_Glyph_StrokeBorder(&glyph, stroker, 0, 1) == 0 &&
        FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, 1) == 0) {
        auto* painted = reinterpret_cast<FT_BitmapGlyph>(glyph);
        result = FromGrey(painted->bitmap, painted->left, painted->top);
    }
    FT_Done_Glyph(glyph);
    return result;
}

// Places the letter's pixels in the larger frame that is needed for its outline.
LetterPicture Framed(const LetterPicture& inner, const LetterPicture& frame) {
    LetterPicture result = frame;
    std::fill(result.pixels.begin(), result.pixels.end(), Color32(0, 0, 0, 0));
    for (int32_t y = 0; y < inner.height; ++y) {
        int32_t row = y + inner.bottom - frame.bottom;
        if (row < 0 || row >= frame.height) continue;
        for (int32_t x = 0; x < inner.width; ++x) {
            int32_t column = x + inner.left - frame.left;
            if (column < 0 || column >= frame.width) continue;
            result.pixels[row * frame.width + column] = inner.pixels[y * inner.width + x];
        }
    }
    return result;
}

}  // namespace

GlyphCache& GlyphCache::Shared() {
    static auto* cache = new GlyphCache();
    return *cache;
}

size_t GlyphCache::KeyHash::operator()(const Key& key) const {
    auto mix = [](size_t sum, size_t value) { return (sum ^ value) * 0x9E3779B97F4A7C15u; };
    size_t sum = mix(reinterpret_cast<size_t>(key.face), key.glyph);
    sum = mix(sum, static_cast<size_t>(key.size) << 16 | static_cast<size_t>(key.outline) << 2 |
                       static_cast<size_t>(key.shift));
    return sum ^ sum >> 32;
}

void GlyphCache::CheckDevice() {
    if (generation == RenderDevice::Generation()) return;
    generation = RenderDevice::Generation();
    pictures.clear();
    atlas.Clear();
    ++version;
}

int32_t GlyphCache::Version() {
    CheckDevice();
    return version;
}

void GlyphCache::Trim() {
    CheckDevice();
    // A screen may need more pages than that. They aren't cleared too often, because painting all letters again takes
    // long.
    if (atlas.Pages() <= MostPages || Clock::RealTime() - trimmedAt < BetweenTrims) return;
    trimmedAt = Clock::RealTime();
    pictures.clear();
    atlas.Clear();
    ++version;
}

const GlyphCache::Picture& GlyphCache::Get(const FontFace& face, uint32_t glyph, int32_t size, int32_t shift,
                                           float outline) {
    CheckDevice();
    Key key = {&face, glyph, size, shift, static_cast<int32_t>(std::lround(outline * 4))};
    auto found = pictures.find(key);
    if (found != pictures.end()) return found->second;
    return pictures.emplace(key, Paint(face, glyph, size, shift, outline)).first->second;
}

GlyphCache::Picture GlyphCache::Paint(const FontFace& font, uint32_t glyph, int32_t size, int32_t shift,
                                      float outline) {
    FT_Face face = font.ForDrawing();
    Picture picture;
    LetterPicture filled, outlined;
    if (FT_HAS_FIXED_SIZES(face) && FT_HAS_COLOR(face)) {
        picture.isColored = true;
        if (FT_Select_Size(face, 0) != 0 || FT_Load_Glyph(face, glyph, FT_LOAD_COLOR | FT_LOAD_RENDER) != 0)
            return picture;
        FT_GlyphSlot slot = face->glyph;
        if (slot->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA || slot->bitmap.width == 0) return picture;
        float scale = static_cast<float>(size) / static_cast<float>(face->available_sizes[0].y_ppem / 64);
        filled = FromColors(slot->bitmap, slot->bitmap_left, slot->bitmap_top, scale);
    } else {
        FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(size));
        if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return picture;
        FT_GlyphSlot slot = face->glyph;
        if (slot->format == FT_GLYPH_FORMAT_OUTLINE && shift > 0) FT_Outline_Translate(&slot->outline, shift * 16, 0);
        if (outline > 0) outlined = Outlined(slot, outline);
        if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0) return picture;
        filled = FromGrey(slot->bitmap, slot->bitmap_left, slot->bitmap_top);
    }
    if (filled.IsEmpty()) return picture;

    // Both forms are stored one above the other, so that the same corners can be used for them.
    if (!outlined.IsEmpty()) {
        filled = Framed(filled, outlined);
        filled.pixels.insert(filled.pixels.end(), outlined.pixels.begin(), outlined.pixels.end());
    }
    int32_t rows = outlined.IsEmpty() ? filled.height : filled.height * 2;
    Atlas::Place place = atlas.Add(filled.width, rows, filled.pixels.data());
    picture.texture = place.texture;
    picture.uv = place.uv;
    if (!outlined.IsEmpty()) picture.uv.height /= 2;
    picture.outlineUv = picture.uv;
    if (!outlined.IsEmpty()) picture.outlineUv.y += picture.uv.height;
    picture.area = {static_cast<float>(filled.left), static_cast<float>(filled.bottom),
                    static_cast<float>(filled.width), static_cast<float>(filled.height)};
    return picture;
}

}  // namespace platform
