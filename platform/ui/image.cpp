#include "platform/ui/image.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/ui/theme.h"

namespace platform {

RECORD(Shape, radius, squareTop, squareBottom, top, bottom, border, borderColor, shadow, shadowOffset, shadowColor)
COMPONENT(Image, sprite, style, shape, type, fillDirection, fillFromEnd, fillAmount, keepsAspect, alphaThreshold)
COMPONENT(RawImage, texture, part)

void Image::SetSprite(Ref<Sprite> value) {
    if (sprite == value) return;
    sprite = std::move(value);
    MarkDirty();
    Layout::MarkChanged(*this);
}

void Image::SetStyle(std::string name) {
    style = std::move(name);
    shape = {};
    MarkDirty();
}

void Image::SetShape(const Shape& value) {
    shape = value;
    MarkDirty();
}

void Image::SetType(Type value) {
    type = value;
    MarkDirty();
}

void Image::SetFillAmount(float value) {
    value = std::clamp(value, 0.0f, 1.0f);
    if (fillAmount == value) return;
    fillAmount = value;
    MarkDirty();
}

void Image::SetFill(FillDirection direction, bool fromEnd) {
    type = Type::Filled;
    fillDirection = direction;
    fillFromEnd = fromEnd;
    MarkDirty();
}

void Image::SetKeepsAspect(bool value) {
    keepsAspect = value;
    MarkDirty();
}

Vector2 Image::NativeSize() const {
    return sprite ? sprite->Size() : Vector2();
}

LayoutSize Image::WantedSize(Axis axis) const {
    if (!sprite || type == Type::Tiled) return {};
    if (type == Type::Sliced) {
        const SpriteBorder& border = sprite->Border();
        return {-1, axis == Axis::Horizontal ? border.left + border.right : border.bottom + border.top, -1};
    }
    Vector2 size = sprite->Size();
    if (axis == Axis::Horizontal) return {-1, size.x, -1};
    // If the picture is reduced to fit the width, its height is reduced as well.
    float width = Rectangle().GetRect().width;
    bool isShrunk = keepsAspect && width > 0 && width < size.x;
    return {-1, isShrunk ? size.y * width / size.x : size.y, -1};
}

Ref<Texture> Image::GetTexture() const {
    return sprite ? sprite->GetTexture() : Ref<Texture>();
}

Rect Image::PictureArea() const {
    Rect area = Rectangle().GetRect();
    Vector2 size = NativeSize();
    if (!keepsAspect || size.x <= 0 || size.y <= 0) return area;
    float scale = std::min(area.width / size.x, area.height / size.y);
    Vector2 shown = size * scale, start = area.Min() + (area.Size() - shown) * Rectangle().Pivot();
    return {start.x, start.y, shown.x, shown.y};
}

bool Image::IsHitAt(Vector2 local) const {
    if (!Graphic::IsHitAt(local)) return false;
    if (alphaThreshold <= 0 || !sprite || !sprite->GetTexture()) return true;
    Rect area = PictureArea(), uv = sprite->Uv();
    if (!area.Contains(local)) return false;
    Vector2 share = {(local.x - area.x) / area.width, (local.y - area.y) / area.height};
    return sprite->GetTexture()->OpacityAt(uv.Min() + uv.Size() * share) >= alphaThreshold;
}

void Image::Build(Mesh& mesh, const Rect& whole, float pixelsPerUnit) const {
    if (sprite) {
        Rect area = PictureArea();
        switch (type) {
            case Type::Simple: AddSprite(mesh, area, *sprite); break;
            case Type::Sliced: AddSlicedSprite(mesh, area, *sprite); break;
            case Type::Tiled: AddTiledSprite(mesh, area, *sprite); break;
            case Type::Cover: AddCutSprite(mesh, whole, *sprite); break;
            case Type::Filled: AddFilledSprite(mesh, area, *sprite, {}, fillDirection, fillAmount, fillFromEnd); break;
        }
        return;
    }
    Rect area = whole;
    if (type == Type::Filled) {
        if (fillDirection == FillDirection::Radial) {
            float from = fillFromEnd ? 360 * (1 - fillAmount) : 0;
            AddArc(mesh, area.Center(), std::min(area.width, area.height) / 2, 0, from, from + 360 * fillAmount,
                   colors::White, pixelsPerUnit);
            return;
        }
        bool isHorizontal = fillDirection == FillDirection::Horizontal;
        float& length = isHorizontal ? area.width : area.height;
        float rest = length * (1 - fillAmount);
        length -= rest;
        if (fillFromEnd) (isHorizontal ? area.x : area.y) += rest;
        if (length <= 0) return;
    }
    const Shape* chosen = shape ? &*shape : style.empty() ? nullptr : &Theme::Current().ShapeOf(style);
    if (chosen) {
        AddShape(mesh, area, *chosen, pixelsPerUnit);
    } else {
        mesh.AddQuad(area, {}, {});
    }
}

void RawImage::SetPicture(Ref<Texture> value) {
    texture = std::move(value);
}

Vector2 RawImage::NativeSize() const {
    if (!texture) return {};
    return Vector2(static_cast<float>(texture->Width()), static_cast<float>(texture->Height())) * part.Size();
}

void RawImage::Build(Mesh& mesh, const Rect& area, float) const {
    mesh.AddQuad(area, part, {});
}

}  // namespace platform
