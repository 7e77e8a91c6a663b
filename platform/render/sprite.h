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

// The settings for a sprite in the world that is made from a picture.
struct SpriteCut {
    // The point of the picture that is at its object's place, as a fraction of the picture.
    Vector2 pivot = {0.5f, 0.5f};
    float pixelsPerUnit = 100;
    // The number of parts of the same width, for a picture that contains several side by side. They are called
    // "center", "left_1", "right_1" and so on.
    int32_t columns = 1;
};

// A part of a texture, shown as one picture.
class Sprite : public Object {
public:
    // Shows the whole texture.
    explicit Sprite(Ref<Texture> texture);
    Sprite(Ref<Texture> texture, Rect area, SpriteBorder border = {}, Vector2 pivot = {0.5f, 0.5f},
           float pixelsPerUnit = 100);

    Sprite(const Ref<Texture>& texture, const SpriteCut& cut);

    const Ref<Texture>& GetTexture() const { return texture; }
    // The parts of a sheet; none for a single picture.
    const List<Ref<Sprite>>& Parts() const { return parts; }
    // The sprite's area in the texture, in pixels and as a fraction.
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

ENUM(FillDirection, Horizontal, Vertical, Radial)

// Adds triangles that show a sprite in a rectangle. The color goes into the corners.
void AddSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color = {});
// Shows the middle part of a sprite that fills the rectangle without being stretched.
void AddCutSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color = {});
// Shows a sprite whose corners keep their size, while its edges and middle are stretched. `scale` is the size of a
// pixel in units.
void AddSlicedSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color = {}, float scale = 1);
void AddTiledSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color = {}, float scale = 1);
// Shows a part of a sprite. It begins at the left or at the bottom, or on the other side with `fromEnd`. Round ones go
// clockwise from the top.
void AddFilledSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color, FillDirection direction,
                     float amount, bool fromEnd = false);

}  // namespace platform
