/*
 * Turns touches on an image into drags, pinches and taps, which other objects receive through the
 * streams. Pointer down and up keep a map of touches by pointer id, and its count decides whether
 * a drag event moves the view (one touch) or feeds the pinch (more). A click becomes a tap only if
 * no drag or pinch came first. Input is off after creation, so something has to call
 * SetInputEnabled(true).
 */
#include "engine_core/utilities/camera_output_sender_input_handler.h"

#include "platform/objects/component_class.h"
#include "platform/ui/canvas.h"
#include "platform/ui/pointers.h"

namespace engine_core::utilities {

COMPONENT(CameraOutputSenderInputHandler, cameraOutputSender)

namespace {

constexpr float Still = 0.001f;  // smaller movements are ignored

}  // namespace

// The multi-touch setting has to be read before SetInputEnabled(false) overwrites it, as
// OnDestroyed puts this value back.
void CameraOutputSenderInputHandler::OnCreated() {
    initialMultiTouchEnabled = Pointers::IsMultiTouch();
    SetInputEnabled(false);
}

void CameraOutputSenderInputHandler::OnDestroyed() {
    Pointers::SetMultiTouch(initialMultiTouchEnabled);
}

// Switching off also ends the present gesture and forgets its touches, so they don't count as
// fingers when input is switched on again.
void CameraOutputSenderInputHandler::SetInputEnabled(bool enable) {
    isEnableInput = enable;
    if (Ref<Graphic> raycaster = Get<Graphic>()) raycaster->raycastTarget = enable;
    Pointers::SetMultiTouch(enable);
    if (enable) return;
    isDragging = false;
    previousPinchDistance = -1;
    activeTouchPoint.Clear();
}

void CameraOutputSenderInputHandler::OnPointerDown(PointerEvent& event) {
    if (!isEnableInput) return;
    if (!IsWithinInputRect(event.position)) {
        isDragging = false;
        return;
    }
    // Only the first finger resets this. A finger that joins a drag therefore can't turn the
    // gesture back into a tap.
    if (activeTouchPoint.Count() == 0) wasManipulated = false;
    activeTouchPoint.Set(event.pointerId, event.position);
    isDragging = activeTouchPoint.Count() == 1;
    if (isDragging) {
        lastTouchedPosition = event.position;
    } else {
        // The second finger ends the drag. Storing the distance now means that the first pinch
        // event reports only the change since this touch.
        auto [first, second] = FirstTwo();
        previousPinchDistance = (first - second).Length();
    }
}

void CameraOutputSenderInputHandler::OnDrag(PointerEvent& event) {
    if (!isEnableInput || !IsWithinInputRect(event.position)) return;
    // Only known touches are updated. One that began outside the area isn't added here.
    if (Vector2* known = activeTouchPoint.Find(event.pointerId)) *known = event.position;
    if (activeTouchPoint.Count() > 1) return HandlePinchIfNeeded();
    if (!isDragging) return;
    // Stores the new position and subtracts the old one: from (100, 50) to (103, 50) gives (3, 0).
    Vector2 delta = event.position - std::exchange(lastTouchedPosition, event.position);
    if (delta.x * delta.x + delta.y * delta.y <= Still) return;
    wasManipulated = true;
    onDrag.Send(delta);
}

void CameraOutputSenderInputHandler::HandlePinchIfNeeded() {
    auto [first, second] = FirstTwo();
    if (!IsWithinInputRect(first) || !IsWithinInputRect(second)) {
        previousPinchDistance = -1;
        return;
    }
    // Fingers that were 200 pixels apart and are now 180 apart send 20. A negative distance means
    // that there is nothing to compare with yet, so this event only stores one.
    float distance = (first - second).Length(), before = std::exchange(previousPinchDistance, distance);
    if (before < 0 || std::abs(distance - before) <= Still) return;
    wasManipulated = true;
    onPinch.Send(before - distance);
}

void CameraOutputSenderInputHandler::OnPointerUp(PointerEvent& event) {
    activeTouchPoint.Remove(event.pointerId);
    // If a finger was lifted, two other fingers may be the first ones now.
    previousPinchDistance = -1;
    isDragging = activeTouchPoint.Count() == 1;
    // The remaining finger continues the movement from its present position.
    if (isDragging) lastTouchedPosition = activeTouchPoint.begin()->second;
}

// The flag outlasts the last finger, so a click that arrives after OnPointerUp still knows about
// the gesture.
void CameraOutputSenderInputHandler::OnPointerClick(PointerEvent& event) {
    if (!isEnableInput || wasManipulated || !IsWithinInputRect(event.position)) return;
    if (Optional<Ray> ray = TryCreateWorldRay(event.position)) onTap.Send(*ray);
}

std::pair<Vector2, Vector2> CameraOutputSenderInputHandler::FirstTwo() const {
    auto touch = activeTouchPoint.begin();
    Vector2 first = touch->second;
    return {first, (++touch)->second};
}

// Without a RectTransform every position counts as inside, but taps still need one to find the
// pixel.
bool CameraOutputSenderInputHandler::IsWithinInputRect(Vector2 screen) const {
    auto* rectangle = dynamic_cast<RectTransform*>(&GetTransform());
    return !rectangle || screen_points::Contains(*rectangle, screen);
}

Optional<Ray> CameraOutputSenderInputHandler::TryCreateWorldRay(Vector2 screen) const {
    Optional<Vector2> pixel = TryGetRenderTexturePixel(screen);
    if (!pixel) return {};
    // A pixel is only returned if the camera exists, so it isn't checked again.
    return cameraOutputSender->AttachedCamera()->RayThrough(*pixel);
}

Optional<Vector2> CameraOutputSenderInputHandler::TryGetRenderTexturePixel(Vector2 screen) const {
    if (!cameraOutputSender || !cameraOutputSender->OutputImage()) return {};
    Ref<Camera> camera = cameraOutputSender->AttachedCamera();
    auto* rectangle = dynamic_cast<RectTransform*>(&GetTransform());
    if (!camera || !camera->Target() || !rectangle) return {};
    Optional<Vector2> local = screen_points::ToLocal(*rectangle, screen);
    if (!local) return {};
    Rect area = rectangle->GetRect();
    // The rectangle's corner needn't be at zero. With x = -200 and a width of 400, a local x of
    // 100 gives 0.75, which is pixel 750 of a picture 1000 pixels wide.
    Vector2 share = {(local->x - area.x) / area.width, (local->y - area.y) / area.height};
    bool isInside = share.x >= 0 && share.x <= 1 && share.y >= 0 && share.y <= 1;
    return isInside ? Optional<Vector2>(share * camera->PixelSize()) : Optional<Vector2>();
}

}  // namespace engine_core::utilities
