#pragma once

#include <vector>

#include "platform/render/texture.h"

namespace platform {

// Many small pictures packed into few large textures, so that they can be drawn together. Pictures stay until the
// whole atlas is cleared.
class Atlas {
public:
    struct Place {
        Ref<Texture> texture;
        // The picture's area, without the empty edge around it.
        PixelRect area;
        // The same area as fractions of the texture.
        Rect uv;
    };

    explicit Atlas(int32_t pageSize = 2048) : pageSize(pageSize) {}

    // Adds a picture, whose pixels are multiplied by their opacity. Fails if it is larger than a page.
    Place Add(int32_t width, int32_t height, const Color32* pixels);
    void Clear() { pages.clear(); }
    int32_t Pages() const { return static_cast<int32_t>(pages.size()); }

    // Every page has a white spot at the same place, so that plain areas can be drawn together with its pictures.
    static bool IsPage(const Texture& texture);
    static constexpr Vector2 White = {0.0005f, 0.0005f};

private:
    // Pictures of similar height stand side by side on a shelf.
    struct Shelf {
        int32_t y;
        int32_t height;
        int32_t used;
    };
    struct Page {
        Ref<Texture> texture;
        std::vector<Shelf> shelves;
        int32_t top = 0;
    };

    Page& AddPage();
    static Optional<PixelRect> Find(Page& page, int32_t pageSize, int32_t width, int32_t height);

    int32_t pageSize;
    std::vector<Page> pages;
};

}  // namespace platform
