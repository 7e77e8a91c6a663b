#pragma once

#include "platform/guarded.h"
#include "platform/math/vector.h"
#include "platform/objects/scene_object.h"

namespace platform {

// A touch from its press to its release, as handlers see it. Positions are in pixels from the screen's lower left.
struct PointerEvent {
    // Touches count from 0; the left mouse button is the first touch.
    int32_t pointerId = 0;
    Vector2 position;
    Vector2 pressPosition;
    // The movement since the last step. At the beginning of a drag, the movement since the press.
    Vector2 delta;
    // The movement of the mouse wheel, in notches. Up and right are positive.
    Vector2 scroll;

    bool isDragging = false;
    // Cleared when another object takes over the drag; whoever clears it prevents the click.
    bool canClick = true;
    // A handler of the possible drag may switch it off, to be dragged from the first pixel on.
    bool usesThreshold = true;
    double pressTime = 0;

    // The topmost object under the pointer now and at the press, and those that got its events.
    Link<SceneObject> pointed;
    Link<SceneObject> pointedAtPress;
    Link<SceneObject> entered;
    Link<SceneObject> pressed;
    Link<SceneObject> dragged;
};

// Interfaces for components. An event goes to the nearest ancestor of what was touched that handles its kind, and there
// to all that do.
struct PointerEnterHandler {
    virtual ~PointerEnterHandler() = default;
    virtual void OnPointerEnter(PointerEvent& event) = 0;
};
struct PointerExitHandler {
    virtual ~PointerExitHandler() = default;
    virtual void OnPointerExit(PointerEvent& event) = 0;
};
struct PointerDownHandler {
    virtual ~PointerDownHandler() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
};
struct PointerUpHandler {
    virtual ~PointerUpHandler() = default;
    virtual void OnPointerUp(PointerEvent& event) = 0;
};
struct PointerClickHandler {
    virtual ~PointerClickHandler() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};
// Called right after the press, for objects that can be dragged.
struct PotentialDragHandler {
    virtual ~PotentialDragHandler() = default;
    virtual void OnInitializePotentialDrag(PointerEvent& event) = 0;
};
struct BeginDragHandler {
    virtual ~BeginDragHandler() = default;
    virtual void OnBeginDrag(PointerEvent& event) = 0;
};
// Implemented by components that can be dragged.
struct DragHandler {
    virtual ~DragHandler() = default;
    virtual void OnDrag(PointerEvent& event) = 0;
};
struct EndDragHandler {
    virtual ~EndDragHandler() = default;
    virtual void OnEndDrag(PointerEvent& event) = 0;
};
// Called when something else has been dragged here and released.
struct DropHandler {
    virtual ~DropHandler() = default;
    virtual void OnDrop(PointerEvent& event) = 0;
};
struct ScrollHandler {
    virtual ~ScrollHandler() = default;
    virtual void OnScroll(PointerEvent& event) = 0;
};

namespace pointer_events {

// The nearest object, from here upward, with an enabled component that handles this kind of event. Null without one.
template <class Handler>
SceneObject* FindHandler(SceneObject* from) {
    for (SceneObject* at = from; at; at = at->Parent()) {
        for (const Ref<Component>& component : at->Components()) {
            if (component->IsActiveAndEnabled() && dynamic_cast<Handler*>(component.get())) return at;
        }
    }
    return nullptr;
}

// Calls all handlers of an object. One that fails is logged; the others still get the event.
template <class Handler>
void Send(SceneObject* to, void (Handler::*call)(PointerEvent&), PointerEvent& event) {
    if (!to) return;
    for (const Ref<Component>& component : List<Ref<Component>>(to->Components())) {
        auto* handler = component->IsActiveAndEnabled() ? dynamic_cast<Handler*>(component.get()) : nullptr;
        if (!handler) continue;
        Guarded([&] { (handler->*call)(event); });
    }
}

}  // namespace pointer_events
}  // namespace platform
