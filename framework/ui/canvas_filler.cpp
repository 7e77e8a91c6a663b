#include "framework/ui/canvas_filler.h"

#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"
#include "platform/ui/canvas.h"

namespace framework {

COMPONENT(CanvasFiller, isBar)

void CanvasFiller::Fill() {
    auto& place = static_cast<RectTransform&>(Owner().GetTransform());
    auto* parent = dynamic_cast<RectTransform*>(place.Parent());
    Ref<Canvas> canvas = Canvas::RootOf(Owner());
    // If an animation has scaled an object to almost nothing, its size can't be used for measuring.
    if (!parent || !canvas || parent->ResultingScale().x * parent->ResultingScale().y == 0) return;
    auto corners = static_cast<RectTransform&>(canvas->Owner().GetTransform()).WorldCorners();
    Vector3 low = parent->InverseTransformPoint(corners[0]), high = parent->InverseTransformPoint(corners[2]);
    Rect room = parent->GetRect();
    Vector2 from = {low.x - room.x, low.y - room.y}, to = {room.XMax() - high.x, room.YMax() - high.y};
    Vector2 min = {0, 0}, max = {1, 1};
    if (isBar) {
        min.y = place.AnchorMin().y;
        max.y = place.AnchorMax().y;
        from.y = place.OffsetMin().y;
        to.y = -place.OffsetMax().y;
    }
    // Differences below this size are ignored. They occur while a page is moving, and can't be seen.
    constexpr float Unseen = 0.01f;
    bool isThere = place.AnchorMin() == min && place.AnchorMax() == max &&
                   (place.OffsetMin() - from).Length() < Unseen && (place.OffsetMax() + to).Length() < Unseen;
    if (isThere) return;
    place.SetAnchors(min, max);
    place.SetOffsets(from, to);
}

}  // namespace framework
