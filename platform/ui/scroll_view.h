#pragma once

#include "platform/ui/layout.h"
#include "platform/ui/selectable.h"

namespace platform {

class ScrollBar;

// Shows a part of a larger content, which can be moved with a finger or the mouse wheel. Derived classes may override
// the handlers and `OnLateUpdate`, and call these for the usual behavior.
class ScrollView : public CanvasPart,
                   public PotentialDragHandler,
                   public BeginDragHandler,
                   public DragHandler,
                   public EndDragHandler,
                   public ScrollHandler {
public:
    CLASS_ENUM(Movement, Free,
               // The content can be pulled beyond its ends, and springs back.
               Elastic, Clamped)

    // The part that moves, and the area in which it is visible. Without a viewport this is the view's own rectangle.
    Link<RectTransform> content;
    Maybe<RectTransform> viewport;
    bool horizontal = false;
    bool vertical = true;
    Movement movement = Movement::Elastic;
    // Whether the content keeps moving when it is released, and the fraction of its speed that remains after a second.
    bool inertia = true;
    float deceleration = 0.135f;
    // The time to spring back, in seconds.
    float elasticity = 0.1f;
    // How far one notch of the mouse wheel moves the content, in units.
    float wheelStep = 220;
    Maybe<ScrollBar> horizontalBar;
    Maybe<ScrollBar> verticalBar;

    // The position from 0 to 1: x = 0 is the left end, and y = 1 is the top. It is 0 if the content isn't longer than
    // the viewport. Setting it moves the content at once, and the event is sent in the late step.
    Vector2 NormalizedPosition() const;
    void SetNormalizedPosition(Vector2 value);
    void SetHorizontalPosition(float value) { Scroll(Axis::Horizontal, value); }
    void SetVerticalPosition(float value) { Scroll(Axis::Vertical, value); }

    // Sent in the late step when the position has changed. This also happens if the content gets a new size.
    Stream<Vector2> OnPositionChanged() const { return changed.Of(*this); }

    Vector2 Velocity() const { return velocity; }
    void SetVelocity(Vector2 value) { velocity = value; }
    void StopMovement() { velocity = {}; }
    bool IsDragging() const { return isDragging; }

    const RectTransform& Viewport() const { return viewport ? *viewport : Rectangle(); }

    void OnInitializePotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnScroll(PointerEvent& event) override;

protected:
    // Gives a turn of the wheel to the nearest list around this view. False if there is none.
    bool PassToListAround(PointerEvent& event);

    void OnDisabled() override;
    void OnLateUpdate() override;

private:
    struct Seen {
        Vector2 position;
        Vector2 contentSize;
        Vector2 viewSize;
        friend bool operator==(const Seen&, const Seen&) = default;
    };

    // The content's area, in the space of the viewport.
    Rect ContentArea() const;
    // How far the content would have to move to cover the viewport again.
    Vector2 Overshoot(Vector2 moved = {}) const;
    void Scroll(Axis axis, float value);
    void MoveTo(Vector2 anchoredPosition);
    void Glide(float seconds);
    void Report();

    Vector2 velocity;
    Vector2 contentAtPress;
    Vector2 fingerAtPress;
    Vector2 lastPosition;
    bool isDragging = false;
    int32_t draggingPointer = 0;
    Optional<Seen> seen;
    ComponentEvent<Vector2> changed;
};

// Shows which part of a scroll view's content is visible. It can also be dragged to move the content.
class ScrollBar : public Selectable, public PotentialDragHandler, public DragHandler {
public:
    // The part that moves, within its parent.
    Link<RectTransform> handle;
    Axis direction = Axis::Vertical;
    // Whether the bar is hidden while all of the content is visible.
    bool hidesWhenFull = true;

    void OnPointerDown(PointerEvent& event) override;
    void OnInitializePotentialDrag(PointerEvent& event) override { event.usesThreshold = false; }
    void OnDrag(PointerEvent& event) override;

private:
    friend class ScrollView;
    void Show(ScrollView& by, float position, float size);
    void Follow(const PointerEvent& event);

    Link<ScrollView> view;
};

}  // namespace platform
