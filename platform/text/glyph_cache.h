#pragma once

#include <unordered_map>

#include "platform/render/atlas.h"
#include "platform/text/font.h"

namespace platform {

// Letters painted at the size they have on the screen, packed into the pages of an atlas.
class GlyphCache {
public:
    struct Picture {
        // The texture with the letter. Null for letters without ink.
        Ref<Texture> texture;
        Rect uv;
        // The area of the letter with its outline, if one was asked for.
        Rect outlineUv;
        // The letter's area in pixels, relative to its place on the line.
        Rect area;
        // Emoji bring their own colors.
        bool isColored = false;
    };

    static GlyphCache& Shared();

    // `shift` is the part of a pixel by which the letter stands right of a whole one: 0 to 3 quarters.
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
