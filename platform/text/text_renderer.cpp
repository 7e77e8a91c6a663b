#include "platform/text/text_renderer.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"

namespace platform {

COMPONENT(TextRenderer, boxSize)

constexpr float WorldUnit = 0.01f;

Rect TextRenderer::LocalArea() const {
    return {-boxSize.x / 2 * WorldUnit, -boxSize.y / 2 * WorldUnit, boxSize.x * WorldUnit, boxSize.y * WorldUnit};
}

void TextRenderer::Draw(DrawList& list, const Camera&) {
    Matrix place = GetTransform().LocalToWorld() * Matrix::Scale({WorldUnit, WorldUnit, 1});
    body.Update({-boxSize.x / 2, -boxSize.y / 2, boxSize.x, boxSize.y}, list.PixelsPerUnit(place));
    DrawStyle style = StyleFor({});
    body.Draw(list, place, style);
}

}  // namespace platform
