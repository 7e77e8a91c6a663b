#pragma once

#include "platform/render/shape.h"
#include "platform/render/sprite.h"
#include "platform/ui/graphic.h"
#include "platform/ui/layout.h"

namespace platform {

// Shows a sprite. Without one, it shows the shape of its style, such as a panel or a button. Without a style, it is a
// plain area.
class Image : public Graphic, public LayoutSource {
public:
    CLASS_ENUM(Type, Simple,
               // The corners keep their size, and the rest is stretched.
               Sliced, Tiled,
               // Only a part is visible, as in gauges and timers.
               Filled,
               // The sprite fills the area without being stretched. Two of its sides may be cut off.
               Cover)

    const Ref<Sprite>& GetSprite() const { return sprite; }
    void SetSprite(Ref<Sprite> value);
    // The name of one of the theme's shapes. It is only visible if there is no sprite.
    const std::string& Style() const { return style; }
    void SetStyle(std::string name);
    void SetShape(const Shape& value);

    void SetType(Type value);
    // How much of the image is shown, from 0 to 1. It also works for shapes and plain areas.
    float FillAmount() const { return fillAmount; }
    void SetFillAmount(float value);
    // Sets where filling begins: at the left, at the bottom, or clockwise from the top. `fromEnd` reverses the
    // direction.
    void SetFill(FillDirection direction, bool fromEnd = false);
    // Shrinks the picture within the rectangle so that it isn't distorted.
    void SetKeepsAspect(bool value);

    // The least opacity that touches react to. On more transparent parts of the picture, they reach the objects behind
    // it.
    float alphaThreshold = 0;

    Vector2 NativeSize() const override;
    bool IsHitAt(Vector2 local) const override;
    LayoutSize WantedSize(Axis axis) const override;
    Ref<Texture> GetTexture() const override;

protected:
    void Build(Mesh& mesh, const Rect& area, float pixelsPerUnit) const override;

private:
    // The area in which the picture is shown.
    Rect PictureArea() const;

    Ref<Sprite> sprite;
    std::string style;
    Optional<Shape> shape;
    Type type = Type::Simple;
    FillDirection fillDirection = FillDirection::Horizontal;
    bool fillFromEnd = false;
    float fillAmount = 1;
    bool keepsAspect = false;
};

// Shows a texture, such as a picture from the network, the view of a camera or a movie.
class RawImage : public Graphic {
public:
    const Ref<Texture>& Picture() const { return texture; }
    void SetPicture(Ref<Texture> value);

    Vector2 NativeSize() const override;
    Ref<Texture> GetTexture() const override { return texture; }

protected:
    void Build(Mesh& mesh, const Rect& area, float pixelsPerUnit) const override;

private:
    Ref<Texture> texture;
    Rect part = {0, 0, 1, 1};  // the visible part of the texture, as fractions
};

}  // namespace platform
