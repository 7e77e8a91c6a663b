#include "framework/ui/nested_scroll_event_thrower.h"

#include "platform/objects/component_class.h"
#include "platform/ui/scroll_view.h"

namespace framework {

COMPONENT(NestedScrollEventThrower)

namespace {

// Calls all handlers of the parents, beginning with the nearest.
template <class Handler>
void SendUp(const Component& from, void (Handler::*call)(PointerEvent&), PointerEvent& event) {
    for (SceneObject* at = from.Owner().Parent(); at; at = at->Parent()) pointer_events::Send(at, call, event);
}

}  // namespace

void NestedScrollEventThrower::OnFirstFrame() {
    scrollRect = Get<ScrollView>();
}

void NestedScrollEventThrower::OnInitializePotentialDrag(PointerEvent& event) {
    SendUp(*this, &PotentialDragHandler::OnInitializePotentialDrag, event);
}

void NestedScrollEventThrower::OnBeginDrag(PointerEvent& event) {
    float x = std::abs(event.delta.x), y = std::abs(event.delta.y);
    routeToParent = scrollRect && ((!scrollRect->horizontal && x > y) || (!scrollRect->vertical && x < y));
    if (routeToParent) SendUp(*this, &BeginDragHandler::OnBeginDrag, event);
}

void NestedScrollEventThrower::OnDrag(PointerEvent& event) {
    if (routeToParent) SendUp(*this, &DragHandler::OnDrag, event);
}

void NestedScrollEventThrower::OnEndDrag(PointerEvent& event) {
    if (std::exchange(routeToParent, false)) SendUp(*this, &EndDragHandler::OnEndDrag, event);
}

}  // namespace framework
