#pragma once

#include "platform/guarded.h"
#include "platform/math/vector.h"
#include "platform/objects/scene_object.h"

namespace platform {

// A touch from its beginning to its end. Positions are in pixels from the screen's lower left corner.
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
    // Whether the touch can still become a click. It can't once another object has taken over the drag. Handlers can
    // also set this to false.
    bool canClick = true;
    // Whether the drag only begins after a small distance. A PotentialDragHandler can set this to false.
    bool usesThreshold = true;
    double pressTime = 0;

    // The topmost object under the pointer now and at the beginning of the touch, and the objects that got its events.
    Link<SceneObject> pointed;
    Link<SceneObject> pointedAtPress;
    Link<SceneObject> entered;
    Link<SceneObject> pressed;
    Link<SceneObject> dragged;
};

// Interfaces for components. An event goes to the nearest object, from the touched one upward, that handles events of
// its kind. All components of that object that handle it are called.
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
// Called directly after the press, on objects that can be dragged.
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
// Called when another object has been dragged here and released.
struct DropHandler {
    virtual ~DropHandler() = default;
    virtual void OnDrop(PointerEvent& event) = 0;
};
struct ScrollHandler {
    virtual ~ScrollHandler() = default;
    virtual void OnScroll(PointerEvent& event) = 0;
};

namespace pointer_events {

// The nearest object, beginning with this one and going up, that has an enabled component for this kind of event. Null
// if there is none.
template <class Handler>
SceneObject* FindHandler(SceneObject* from) {
    for (SceneObject* at = from; at; at = at->Parent()) {
        for (const Ref<Component>& component : at->Components()) {
            if (component->IsActiveAndEnabled() && dynamic_cast<Handler*>(component.get())) return at;
        }
    }
    return nullptr;
}

// Calls all handlers of an object. If one fails, this is logged, and the others are still called.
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
