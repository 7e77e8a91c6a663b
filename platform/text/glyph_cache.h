#pragma once

#include <unordered_map>

#include "platform/render/atlas.h"
#include "platform/text/font.h"

namespace platform {

// Letters that are painted in the size that they have on the screen. They are stored on the pages of an atlas.
class GlyphCache {
public:
    struct Picture {
        // The texture with the letter. Null for letters without visible parts.
        Ref<Texture> texture;
        Rect uv;
        // The area of the letter with its outline, if one was asked for.
        Rect outlineUv;
        // The letter's area in pixels, relative to its place on the line.
        Rect area;
        // Whether it has colors of its own, like an emoji.
        bool isColored = false;
    };

    static GlyphCache& Shared();

    // `shift` is the letter's distance from the last whole pixel to its left, in quarters from 0 to 3.
    const Picture& Get(const FontFace& face, uint32_t glyph, int32_t size, int32_t shift, float outline);

    // Empties a cache that has grown too large. Call it between frames. Texts with an older version must be built
    // again.
    void Trim();
    int32_t Version();
    int32_t Count() const { return static_cast<int32_t>(pictures.size()); }
    int32_t Pages() const { return atlas.Pages(); }

private:
    struct Key {
        const FontFace* face;
        uint32_t glyph;
        int32_t size;
        int32_t shift;
        int32_t outline;
        friend bool operator==(const Key&, const Key&) = default;
    };
    struct KeyHash {
        size_t operator()(const Key& key) const;
    };

    void CheckDevice();
    Picture Paint(const FontFace& face, uint32_t glyph, int32_t size, int32_t shift, float outline);

    Atlas atlas;
    std::unordered_map<Key, Picture, KeyHash> pictures;
    int32_t version = 1;
    int32_t generation = 0;
    double trimmedAt = -1000;
};

}  // namespace platform
