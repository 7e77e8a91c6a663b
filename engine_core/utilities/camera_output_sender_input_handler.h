#pragma once

#include "engine_core/utilities/camera_output_sender.h"
#include "platform/data/ordered_map.h"
#include "platform/streams/stream.h"
#include "platform/ui/pointer_event.h"

namespace engine_core::utilities {

// Belongs on the image that shows a camera's output. Turns touches into drags, pinches and taps in the world behind it.
// While it is active, the application accepts several touches at once.
class CameraOutputSenderInputHandler final : public Component,
                                             public PointerDownHandler,
                                             public DragHandler,
                                             public PointerUpHandler,
                                             public PointerClickHandler {
public:
    bool IsEnableInput() const { return isEnableInput; }
    void SetInputEnabled(bool enable);

    Subject<Vector2> onDrag;  // the movement in pixels of the screen
    Subject<float> onPinch;  // how many pixels the two fingers have moved toward each other
    Subject<Ray> onTap;

    Link<CameraOutputSender> cameraOutputSender;

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;

    void HandlePinchIfNeeded();
    // The positions of the first two fingers. Only call this if there are at least two.
    std::pair<Vector2, Vector2> FirstTwo() const;
    bool IsWithinInputRect(Vector2 screen) const;
    Optional<Ray> TryCreateWorldRay(Vector2 screen) const;
    Optional<Vector2> TryGetRenderTexturePixel(Vector2 screen) const;

    bool isEnableInput = false;
    bool isDragging = false;
    bool wasManipulated = false;  // whether the player has dragged or pinched since the first touch
    bool initialMultiTouchEnabled = false;
    Vector2 lastTouchedPosition;
    OrderedMap<int32_t, Vector2> activeTouchPoint;
    float previousPinchDistance = -1;  // -1 if there is none
};

}  // namespace engine_core::utilities
