#pragma once

#include <string>

#include "platform/record.h"
#include "platform/render/texture.h"

namespace platform {

// The widths that stay as they are when a sprite is stretched, in pixels of the texture.
struct SpriteBorder {
    float left = 0;
    float bottom = 0;
    float right = 0;
    float top = 0;

    bool IsEmpty() const { return left == 0 && bottom == 0 && right == 0 && top == 0; }
};

// How a picture of the world becomes a sprite.
struct SpriteCut {
    // The point of the picture that stands at the place of its object, in shares.
    Vector2 pivot = {0.5f, 0.5f};
    float pixelsPerUnit = 100;
    // A sheet has parts of the same width side by side: "center", "left_1", "right_1" and so on.
    int32_t columns = 1;
};

// A part of a texture, shown as one picture.
class Sprite : public Object {
public:
    // The whole texture.
    explicit Sprite(Ref<Texture> texture);
    Sprite(Ref<Texture> texture, Rect area, SpriteBorder border = {}, Vector2 pivot = {0.5f, 0.5f},
           float pixelsPerUnit = 100);

    Sprite(const Ref<Texture>& texture, const SpriteCut& cut);

    const Ref<Texture>& GetTexture() const { return texture; }
    // The parts of a sheet; none for a single picture.
    const List<Ref<Sprite>>& Parts() const { return parts; }
    // Its place in the texture, in pixels and in parts.
    const Rect& Area() const { return area; }
    Rect Uv() const;
    const SpriteBorder& Border() const { return border; }
    Vector2 Pivot() const { return pivot; }
    float PixelsPerUnit() const { return pixelsPerUnit; }
    Vector2 Size() const { return area.Size(); }

    std::string name;

private:
    Ref<Texture> texture;
    Rect area;
    SpriteBorder border;
    Vector2 pivot = {0.5f, 0.5f};
    float pixelsPerUnit = 100;
    List<Ref<Sprite>> parts = List<Ref<Sprite>>::Empty();
};

// Finds sprites by category and label, as characters do that change their clothes.
class SpriteLibrary : public Object {
public:
    void Add(const std::string& category, const std::string& label, Ref<Sprite> sprite);
    // None if there is no such entry.
    Ref<Sprite> Find(const std::string& category, const std::string& label) const;
    List<std::string> Labels(const std::string& category) const;

private:
    struct Entry {
        std::string category;
        std::string label;
        Ref<Sprite> sprite;
    };
    List<Entry> entries;
};

ENUM(FillDirection, Horizontal, Vertical, Radial)

// Triangles that show a sprite in a rectangle. Colours go into the corners.
void AddSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color = {});
// Not stretched: the middle of it, as much as the rectangle has room for.
void AddCutSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color = {});
// Corners keep their size, edges and middle are stretched. `scale` is units per texture pixel.
void AddSlicedSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color = {}, float scale = 1);
void AddTiledSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color = {}, float scale = 1);
// Only a share of it, from the left or bottom (or with `fromEnd` from the other side); round ones go clockwise from
// the top.
void AddFilledSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color, FillDirection direction,
                     float amount, bool fromEnd = false);

}  // namespace platform
