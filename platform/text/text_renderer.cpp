#include "platform/text/text_renderer.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"

namespace platform {

COMPONENT(TextRenderer, boxSize)

constexpr float kWorldUnit = 0.01f;

Rect TextRenderer::LocalArea() const {
    return {-boxSize.x / 2 * kWorldUnit, -boxSize.y / 2 * kWorldUnit, boxSize.x * kWorldUnit, boxSize.y * kWorldUnit};
}

void TextRenderer::Draw(DrawList& list, const Camera&) {
    Matrix place = GetTransform().LocalToWorld() * Matrix::Scale({kWorldUnit, kWorldUnit, 1});
    body.Update({-boxSize.x / 2, -boxSize.y / 2, boxSize.x, boxSize.y}, list.PixelsPerUnit(place));
    DrawStyle style = StyleFor({});
    body.Draw(list, place, style);
}

}  // namespace platform
