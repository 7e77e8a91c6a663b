#pragma once

#include "platform/ui/canvas.h"
#include "platform/ui/pointer_event.h"

namespace platform {

// The base of controls that can be pressed and disabled. Both change the color of everything below them.
class Selectable : public CanvasPart,
                   public CanvasTint,
                   public PointerDownHandler,
                   public PointerUpHandler,
                   public PointerEnterHandler,
                   public PointerExitHandler {
public:
    // Whether the control itself can be touched. This only blocks touches: code can still change the control.
    bool IsInteractableSelf() const { return interactable; }
    void SetInteractable(bool value) { interactable = value; }
    // Whether it can be touched, also considering the groups above.
    bool IsInteractable() const { return interactable && CanvasGroup::IsInteractable(Owner()); }
    // Whether a finger is pressing it and is still over it.
    bool IsPressed() const { return isDown && isInside; }

    Color pressedTint = {0.82f, 0.82f, 0.86f, 1};
    Color disabledTint = {0.62f, 0.64f, 0.7f, 1};

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;

    Color Tint(bool isInteractable) const override;

protected:
    void OnDisabled() override { isDown = isInside = false; }
    // Whether it reacts to this event: to a touch or the left mouse button, if it can be touched.
    bool Accepts(const PointerEvent& event) const;

private:
    bool interactable = true;
    bool isDown = false;
    bool isInside = false;
    // The color at present. It changes to a new one within a few frames.
    mutable Optional<Color> shownTint;
    mutable int64_t shownInFrame = 0;
};

}  // namespace platform
