/*
 * Packs pictures into square texture pages and returns where each one landed. Add tries the pages
 * in order, and Find looks for room on a page's shelves or opens a new shelf below them. Only when
 * no page has room is another one created. Space on a shelf is handed out from left to right and
 * isn't reclaimed singly.
 */
#include "platform/render/atlas.h"

namespace platform {
namespace {

// There is one empty pixel around each picture, so that its neighbors don't show at its edges.
constexpr int32_t Edge = 1;
// On a page of 2048 pixels, Atlas::White points at about pixel 1.02 in both directions, inside
// this block.
constexpr int32_t WhiteSide = 4;

// Adds nothing to Texture but a type of its own, by which IsPage recognizes pages.
class PageTexture final : public Texture {
    using Texture::Texture;
};

}  // namespace

bool Atlas::IsPage(const Texture& texture) {
    return dynamic_cast<const PageTexture*>(&texture) != nullptr;
}

Atlas::Place Atlas::Add(int32_t width, int32_t height, const Color32* pixels) {
    int32_t fullWidth = width + 2 * Edge, fullHeight = height + 2 * Edge;
    // The white block's rows are unavailable across the whole width. This check also guarantees
    // that a picture fits on a new page, so the second Find below succeeds.
    if (fullWidth > pageSize || fullHeight > pageSize - WhiteSide) {
        throw ArgumentOutOfRangeError("width", "The picture is larger than a page of the atlas");
    }
    Page* page = nullptr;
    Optional<PixelRect> found;
    for (Page& known : pages) {
        found = Find(known, pageSize, fullWidth, fullHeight);
        if (!found) continue;
        page = &known;
        break;
    }
    if (!found) {
        page = &AddPage();
        found = Find(*page, pageSize, fullWidth, fullHeight);
    }
    // The transparent edge is uploaded together with the picture, so it also overwrites whatever
    // the texture held there.
    std::vector<Color32> padded(static_cast<size_t>(fullWidth) * static_cast<size_t>(fullHeight), Color32(0, 0, 0, 0));
    for (int32_t row = 0; row < height; ++row) {
        std::copy_n(pixels + static_cast<ptrdiff_t>(row) * width, width,
                    padded.begin() + static_cast<ptrdiff_t>(row + Edge) * fullWidth + Edge);
    }
    RenderDevice::Current().WriteTexture(page->texture->Number(), 0, *found, padded.data());
    // The first picture on a page is found at 0,4 including its edge, so its area starts at 1,5.
    PixelRect area = {found->x + Edge, found->y + Edge, width, height};
    float scale = 1 / static_cast<float>(pageSize);
    return {page->texture,
            area,
            {static_cast<float>(area.x) * scale, static_cast<float>(area.y) * scale, static_cast<float>(width) * scale,
             static_cast<float>(height) * scale}};
}

Atlas::Page& Atlas::AddPage() {
    Page page;
    page.texture = New<PageTexture>(TextureLayout{.width = pageSize, .height = pageSize});
    std::array<Color32, WhiteSide * WhiteSide> white;
    RenderDevice::Current().WriteTexture(page.texture->Number(), 0, {0, 0, WhiteSide, WhiteSide}, white.data());
    page.top = WhiteSide;
    // The reference is valid until the next page is added, which may move the vector's contents.
    return pages.emplace_back(std::move(page));
}

Optional<PixelRect> Atlas::Find(Page& page, int32_t pageSize, int32_t width, int32_t height) {
    Shelf* best = nullptr;
    for (Shelf& shelf : page.shelves) {
        if (shelf.height < height || pageSize - shelf.used < width) continue;
        // A shelf that is much higher than the picture is kept for others.
        if (shelf.height > height + height / 4 + 4) continue;
        // The lowest suitable shelf wastes the least. For a height of 20, shelves from 20 to 29
        // qualify.
        if (!best || shelf.height < best->height) best = &shelf;
    }
    if (!best) {
        // Rounding up to a multiple of 4 lets similar heights share a shelf: 21 to 24 all open one
        // of 24. Near the page's end the shelf gets just the rows that are left.
        int32_t shelfHeight = std::min((height + 3) / 4 * 4, pageSize - page.top);
        if (shelfHeight < height) return {};
        best = &page.shelves.emplace_back(Shelf{page.top, shelfHeight, 0});
        page.top += shelfHeight;
    }
    PixelRect area = {best->used, best->y, width, height};
    best->used += width;
    return area;
}

}  // namespace platform
