/*
 * Limits drawing and touches to a rectangle with insets or to the shape of a graphic; each Push on
 * the draw list needs the matching Pop after the content.
 */
#include "platform/ui/mask.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/ui/graphic.h"

namespace platform {

COMPONENT(RectMask, insetLeft, insetRight, insetTop, insetBottom, softness, cornerRadius)
COMPONENT(ShapeMask, showsGraphic)

Rect RectMask::Area() const {
    Rect rect = Rectangle().GetRect();
    return Rect::FromEdges(rect.x + insetLeft, rect.y + insetBottom, rect.XMax() - insetRight, rect.YMax() - insetTop);
}

void RectMask::Push(DrawList& list) const {
    list.PushClip(Area(), Rectangle().LocalToWorld(), softness, cornerRadius);
}

void ShapeMask::Push(DrawList& list) const {
    // Without a graphic an empty mesh is still pushed, so that PopMask has its counterpart.
    // Contains then refuses all points as well.
    static const Mesh nothing;
    Ref<Graphic> graphic = Get<Graphic>();
    list.PushMask(graphic ? graphic->GetMesh() : nothing, Rectangle().LocalToWorld(),
                  graphic ? graphic->GetTexture() : nullptr);
}

bool ShapeMask::Contains(Vector2 local) const {
    Ref<Graphic> graphic = Get<Graphic>();
    return graphic && graphic->IsHitAt(local);
}

}  // namespace platform
