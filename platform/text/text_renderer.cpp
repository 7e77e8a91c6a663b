/*
 * Places a text body in the world by working in the style's units and shrinking the result by
 * `WorldUnit`. A type fills the body's style and look from the theme; drawing first fits the body
 * to the box and then paints it.
 */
#include "platform/text/text_renderer.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"
#include "platform/ui/theme.h"

namespace platform {

COMPONENT(TextRenderer, type, boxSize)

constexpr float WorldUnit = 0.01f;

void TextRenderer::SetType(const std::string& name) {
    const Theme::Type& letters = Theme::Current().TypeOf(name);
    type = name;
    TextStyle style = letters.style;
    style.horizontal = HorizontalAlignment::Center;
    style.vertical = VerticalAlignment::Middle;
    // Texts in the world are small, and have a single line.
    style.wrap = false;
    style.autoSize = true;
    style.sizeMax = style.size;
    // A style of size 36 may shrink to 18 to fit the box, but doesn't grow.
    style.sizeMin = style.size / 2;
    body.SetStyle(style);
    body.SetLook(letters.look);
}

Rect TextRenderer::LocalArea() const {
    // A box of 400 by 100 gives {-2, -0.5, 4, 1}.
    return {-boxSize.x / 2 * WorldUnit, -boxSize.y / 2 * WorldUnit, boxSize.x * WorldUnit, boxSize.y * WorldUnit};
}

void TextRenderer::Draw(DrawList& list, const Camera&) {
    Matrix place = GetTransform().LocalToWorld() * Matrix::Scale({WorldUnit, WorldUnit, 1});
    body.Update({-boxSize.x / 2, -boxSize.y / 2, boxSize.x, boxSize.y}, list.PixelsPerUnit(place));
    DrawStyle style = StyleFor({});
    body.Draw(list, place, style);
}

}  // namespace platform
