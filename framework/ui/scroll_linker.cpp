#include "framework/ui/scroll_linker.h"

#include "platform/objects/component_class.h"
#include "platform/ui/scroll_view.h"

namespace framework {

COMPONENT(ScrollLinkTarget)
COMPONENT(ScrollLinker, linkTargets)
// This runs after the views have moved.
EXECUTION_ORDER(ScrollLinker, 100)

const Link<ScrollView>& ScrollLinkTarget::Scroll() const {
    if (!scrollRect) scrollRect = GetInParent<ScrollView>(true);
    return scrollRect;
}

void ScrollLinkTarget::OnPointerDown(PointerEvent&) {
    if (linker) linker->OnBeginDrag(*this);
}

void ScrollLinkTarget::OnBeginDrag(PointerEvent& event) {
    OnPointerDown(event);
}

void ScrollLinker::OnCreated() {
    for (const Link<ScrollLinkTarget>& target : linkTargets) {
        if (target) target->Initialize(*this);
    }
}

void ScrollLinker::OnLateUpdate() {
    if (!currentDragTarget || !currentDragTarget->Scroll()) return;
    Vector2 position = currentDragTarget->Scroll()->NormalizedPosition();
    for (const Link<ScrollLinkTarget>& target : linkTargets) {
        if (!target || target == currentDragTarget || !target->Scroll()) continue;
        ScrollView& view = *target->Scroll();
        view.StopMovement();
        if (view.horizontal) view.SetHorizontalPosition(position.x);
        if (view.vertical) view.SetVerticalPosition(position.y);
    }
}

}  // namespace framework
