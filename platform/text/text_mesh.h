#pragma once

#include <vector>

#include "platform/render/draw_list.h"
#include "platform/text/text_layout.h"

namespace platform {

// One letter as it is drawn: four corners of one of the meshes, from the lower left one clockwise.
struct TextCharacter {
    // The index in the visible text, in UTF-16 units.
    int32_t index = 0;
    char32_t code = 0;
    int32_t line = 0;
    bool isVisible = false;
    int32_t material = 0;
    int32_t vertex = 0;
};

// The letters of one texture.
struct TextMesh {
    Ref<Texture> texture;
    Mesh mesh;

    // Creates the triangles again after corners have been added or removed. Each letter has four corners, and later
    // letters are in front.
    void RebuildTriangles();
};

// The letters of a text, ready to be drawn. They can be changed before that.
struct TextPicture {
    List<TextCharacter> characters;
    List<TextMesh> meshes;

    // Creates the letters of a layout, for a screen with this many pixels in a unit. `origin` is the lower left corner
    // of the text's box.
    static TextPicture Make(const TextLayout& layout, const TextLook& look, Vector2 origin, float pixelsPerUnit);
    void Draw(DrawList& list, const Matrix& placement, const TextLook& look, const DrawStyle& style = {}) const;
};

}  // namespace platform
