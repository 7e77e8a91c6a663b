#pragma once

#include "platform/render/shape.h"
#include "platform/render/sprite.h"
#include "platform/ui/graphic.h"
#include "platform/ui/layout.h"

namespace platform {

// Shows a sprite; without one the shape of its style (a panel, a button), else a plain area.
class Image : public Graphic, public LayoutSource {
public:
    CLASS_ENUM(Type, Simple,
               // The corners keep their size, the rest is stretched.
               Sliced, Tiled,
               // Only a part is shown: gauges, timers.
               Filled,
               // The sprite fills the area without being stretched. Two of its sides may be cut off.
               Cover)

    const Ref<Sprite>& GetSprite() const { return sprite; }
    void SetSprite(Ref<Sprite> value);
    // The name of one of the theme's shapes. A sprite hides the shape.
    const std::string& Style() const { return style; }
    void SetStyle(std::string name);
    void SetShape(const Shape& value);

    Type GetType() const { return type; }
    void SetType(Type value);
    // How much of the image is shown, from 0 to 1. It also works for shapes and plain areas.
    float FillAmount() const { return fillAmount; }
    void SetFillAmount(float value);
    // Sets where filling begins: at the left, the bottom, or clockwise from the top; with `fromEnd` the other way
    // round.
    void SetFill(FillDirection direction, bool fromEnd = false);
    // Shrinks the picture within the rectangle so that it isn't distorted.
    void SetKeepsAspect(bool value);

    // The least opacity for touches: those on more transparent parts of the picture go through.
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

// Shows a texture: pictures from the network, what a camera sees, movies.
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
