/*
 * Moves a content rectangle behind a viewport by drag, wheel or code, and lets bars show and
 * change its place. The input handlers write the content's anchored position. The late step then
 * measures the speed of a drag or lets the content glide, and reports a changed place to the bars
 * and listeners. Dragging, the wheel and gliding share Overshoot, which tells how far the content
 * is off its ends. A bar learns its view from the view's first report, and its touches go back
 * through the view's setters.
 */
#include "platform/ui/scroll_view.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(ScrollView, content, viewport, horizontal, vertical, movement, inertia, deceleration, elasticity, wheelStep,
          horizontalBar, verticalBar)
COMPONENT(ScrollBar, handle, direction, hidesWhenFull)

namespace {

// How far the content follows a finger that pulls it beyond its end. The further it is pulled, the less it follows, and
// the distance is always smaller than the viewport.
float Stretched(float pulled, float viewSize) {
    // With a viewport of 1000, a pull of 100 gives a share of 0.055 and moves the content by about
    // 52. A pull of 1000 moves it by about 355.
    constexpr float Softness = 0.55f;
    if (viewSize <= 0) return 0;
    float share = std::abs(pulled) * Softness / viewSize;
    return std::copysign(share / (share + 1) * viewSize, pulled);
}

// Moves a value toward its goal like a damped spring, without going beyond it.
float Spring(float from, float to, float& speed, float time, float seconds) {
    // This is the closed solution of a critically damped spring, so the movement hardly depends on
    // the frame rate. With a time of 0.1 the rate is 20: from rest and 100 units off, a frame of
    // 1/60 s leaves about 95.5. The lower limit of `time` prevents a division by zero.
    float rate = 2 / std::max(time, 0.0001f), x = rate * seconds;
    float decay = std::exp(-x), way = from - to;
    float pull = (speed + rate * way) * seconds;
    speed = (speed - rate * pull) * decay;
    float next = to + (way + pull) * decay;
    // True if the step went past the goal, from either side. It then ends exactly there and
    // without speed, so that the content can come to rest.
    if ((to - from > 0) == (next > to)) {
        speed = 0;
        return to;
    }
    return next;
}

// The nearest view above the object that scrolls up and down, or null.
Ref<ScrollView> ListAround(const SceneObject& object) {
    // The search starts at the parent, so a view never finds itself and can't pass an event to
    // itself.
    for (const SceneObject* at = object.Parent(); at; at = at->Parent()) {
        Ref<ScrollView> view = at->Get<ScrollView>();
        if (view && view->vertical && view->IsActiveAndEnabled()) return view;
    }
    return {};
}

}  // namespace

Rect ScrollView::ContentArea() const {
    const RectTransform& view = Viewport();
    Rect area = content->GetRect();
    // For a direct child, its place and scale are enough. Otherwise the corners are brought into
    // the viewport's space, and the box around them is used.
    if (content->Parent() == &view) {
        Vector2 scale = content->LocalScale().Xy(), place = content->LocalPosition().Xy();
        return {place.x + area.x * scale.x, place.y + area.y * scale.y, area.width * scale.x, area.height * scale.y};
    }
    Matrix toView = view.WorldToLocal();
    Vector2 min = {1e9f, 1e9f}, max = {-1e9f, -1e9f};
    for (Vector3 corner : content->WorldCorners()) {
        Vector2 point = toView.Point(corner).Xy();
        min = {std::min(min.x, point.x), std::min(min.y, point.y)};
        max = {std::max(max.x, point.x), std::max(max.y, point.y)};
    }
    return Rect::FromEdges(min.x, min.y, max.x, max.y);
}

// The result is a correction to add: with a viewport from 0 to 100, content from 20 to 320 gives x
// = -20. `moved` allows a position to be tested before it is set. An axis that is off gives 0.
Vector2 ScrollView::Overshoot(Vector2 moved) const {
    if (movement == Movement::Free || !content) return {};
    Rect view = Viewport().GetRect(), area = ContentArea();
    area.x += moved.x;
    area.y += moved.y;
    Vector2 back;
    if (horizontal) {
        // If the content is shorter than the viewport, it rests at its start.
        if (area.x > view.x || area.width < view.width) {
            back.x = view.x - area.x;
        } else if (area.XMax() < view.XMax()) {
            back.x = view.XMax() - area.XMax();
        }
    }
    if (vertical) {
        // Upward is positive and a list starts at its top, so short content is aligned by its
        // upper edge.
        if (area.YMax() < view.YMax() || area.height < view.height) {
            back.y = view.YMax() - area.YMax();
        } else if (area.y > view.y) {
            back.y = view.y - area.y;
        }
    }
    return back;
}

Vector2 ScrollView::NormalizedPosition() const {
    if (!content) return {};
    Rect view = Viewport().GetRect(), area = ContentArea();
    Vector2 hidden = area.Size() - view.Size();
    constexpr float Nothing = 0.01f;
    // With a viewport from 0 to 100 and content from -50 to 250, 200 units are hidden and the
    // result is 50 / 200 = 0.25. It leaves the range from 0 to 1 while the content is pulled
    // beyond an end.
    return {hidden.x > Nothing ? (view.x - area.x) / hidden.x : 0,
            hidden.y > Nothing ? (view.y - area.y) / hidden.y : 0};
}

void ScrollView::SetNormalizedPosition(Vector2 value) {
    Scroll(Axis::Horizontal, value.x);
    Scroll(Axis::Vertical, value.y);
}

void ScrollView::Scroll(Axis axis, float value) {
    if (!content) return;
    Layout::Settle(content->Owner());
    Rect view = Viewport().GetRect(), area = ContentArea();
    Vector2 position = content->AnchoredPosition();
    if (axis == Axis::Horizontal) {
        // This inverts NormalizedPosition: the left edge belongs at view.x - value * hidden width,
        // and its distance from there is added to the position. `value` isn't limited here.
        position.x += view.x - value * (area.width - view.width) - area.x;
    } else {
        position.y += view.y - value * (area.height - view.height) - area.y;
    }
    content->SetAnchoredPosition(position);
}

// Drags, the wheel and gliding go through here, so an axis that is off keeps its place. Scroll
// sets the position directly and ignores these switches.
void ScrollView::MoveTo(Vector2 position) {
    Vector2 now = content->AnchoredPosition();
    content->SetAnchoredPosition({horizontal ? position.x : now.x, vertical ? position.y : now.y});
}

void ScrollView::OnInitializePotentialDrag(PointerEvent& event) {
    if (event.pointerId >= -1) StopMovement();
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    Optional<Vector2> finger = screen_points::ToLocal(Viewport(), event.position);
    // While one finger drags, a second one can't take over, because `isDragging` is already set.
    if (event.pointerId < -1 || isDragging || !content || !IsActiveAndEnabled() || !finger) return;
    isDragging = true;
    draggingPointer = event.pointerId;
    fingerAtPress = *finger;
    contentAtPress = lastPosition = content->AnchoredPosition();
}

void ScrollView::OnDrag(PointerEvent& event) {
    Optional<Vector2> finger = screen_points::ToLocal(Viewport(), event.position);
    if (!isDragging || event.pointerId != draggingPointer || !content || !finger) return;
    // The position is derived from the press and not from the last event, so the softened pull
    // below doesn't add up over several events.
    Vector2 position = contentAtPress + *finger - fingerAtPress;
    Vector2 back = Overshoot(position - content->AnchoredPosition());
    // This puts the content exactly at its end. An elastic view then lets it out again by the
    // softened distance: `back` is -100 for a pull of 100, so subtracting the negative result
    // moves it outward.
    position += back;
    if (movement == Movement::Elastic) {
        Vector2 view = Viewport().Size();
        position -= {Stretched(back.x, view.x), Stretched(back.y, view.y)};
    }
    MoveTo(position);
}

void ScrollView::OnEndDrag(PointerEvent& event) {
    if (event.pointerId == draggingPointer) isDragging = false;
}

void ScrollView::OnScroll(PointerEvent& event) {
    if (!content || !IsActiveAndEnabled()) return;
    Vector2 step = {-event.scroll.x, -event.scroll.y};
    if (!vertical && step.x == 0) {
        // Over a strip in a list, the usual wheel movement scrolls the list. A strip on its own takes it itself.
        if (PassToListAround(event)) return;
        step.x = -step.y;
    }
    Vector2 way = step * wheelStep;
    // The step is cut at the end of the content, so the wheel doesn't stretch an elastic view.
    way += Overshoot(way);
    StopMovement();
    MoveTo(content->AnchoredPosition() + way);
}

bool ScrollView::PassToListAround(PointerEvent& event) {
    Ref<ScrollView> list = ListAround(Owner());
    if (list) list->OnScroll(event);
    return bool(list);
}

void ScrollView::OnDisabled() {
    isDragging = false;
    StopMovement();
}

void ScrollView::OnLateUpdate() {
    if (!content) return;
    auto seconds = static_cast<float>(Clock::UnscaledDeltaTime());
    if (isDragging && inertia && seconds > 0) {
        // This is the average speed of the last few frames. If the finger rested before it was lifted, the speed is 0.
        Vector2 now = (content->AnchoredPosition() - lastPosition) / seconds;
        // At 60 frames per second, each new speed counts for a sixth.
        velocity = Mix(velocity, now, std::min(seconds * 10, 1.0f));
    } else if (!isDragging) {
        Glide(seconds);
    }
    // This comes after Glide, so the next speed contains only what a drag moves from here on.
    lastPosition = content->AnchoredPosition();
    Report();
}

void ScrollView::Glide(float seconds) {
    Vector2 back = Overshoot();
    if ((back == Vector2() && velocity == Vector2()) || seconds <= 0) return;
    Vector2 position = content->AnchoredPosition();
    auto move = [&](float& place, float& speed, float overshoot) {
        // When the content starts to move away from its end, a rounding error must not stop it.
        bool isRounding = std::abs(overshoot) < 0.1f && std::abs(speed) > 100;
        if (overshoot != 0 && !isRounding && movement == Movement::Elastic) {
            place = Spring(place, place + overshoot, speed, elasticity, seconds);
        } else if (inertia) {
            // The power makes the slowdown independent of the frame rate: at 0.135, a speed of
            // 1000 falls to about 367 after half a second.
            speed *= std::pow(deceleration, seconds);
            if (std::abs(speed) < 1) speed = 0;
            place += speed * seconds;
        } else {
            speed = 0;
        }
    };
    move(position.x, velocity.x, back.x);
    move(position.y, velocity.y, back.y);
    // The glide above may have carried the content past its end, and a clamped view takes that
    // back before it is shown.
    if (movement == Movement::Clamped) position += Overshoot(position - content->AnchoredPosition());
    MoveTo(position);
}

void ScrollView::Report() {
    Seen now = {content->AnchoredPosition(), content->Size(), Viewport().Size()};
    // `seen` is empty at first, so the first late step with content always reports. It is updated
    // before sending, so a listener that moves the content causes another report in the next late
    // step.
    if (seen == now) return;
    seen = now;
    Vector2 position = NormalizedPosition();
    auto share = [](float view, float whole) { return whole > 0 ? std::min(view / whole, 1.0f) : 1.0f; };
    if (horizontalBar) horizontalBar->Show(*this, position.x, share(now.viewSize.x, now.contentSize.x));
    if (verticalBar) verticalBar->Show(*this, position.y, share(now.viewSize.y, now.contentSize.y));
    changed.Send(position);
}

void ScrollBar::Show(ScrollView& by, float position, float size) {
    view = &by;
    if (!handle) return;
    handle->Owner().SetActive(!hidesWhenFull || size < 0.999f);
    // The limit keeps the handle in its track while the content is stretched. With a size of 0.25,
    // position 1 puts it from 0.75 to 1.
    float start = std::clamp(position, 0.0f, 1.0f) * (1 - size);
    Vector2 min = handle->AnchorMin(), max = handle->AnchorMax();
    (direction == Axis::Horizontal ? min.x : min.y) = start;
    (direction == Axis::Horizontal ? max.x : max.y) = start + size;
    handle->SetAnchors(min, max);
}

void ScrollBar::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    Follow(event);
}

void ScrollBar::OnDrag(PointerEvent& event) {
    Follow(event);
}

void ScrollBar::Follow(const PointerEvent& event) {
    if (!Accepts(event) || !view || !handle) return;
    Optional<Vector2> local = screen_points::ToLocal(Rectangle(), event.position);
    Rect rect = Rectangle().GetRect();
    if (!local || rect.IsEmpty()) return;
    bool isHorizontal = direction == Axis::Horizontal;
    float size =
        isHorizontal ? handle->AnchorMax().x - handle->AnchorMin().x : handle->AnchorMax().y - handle->AnchorMin().y;
    // A handle that fills the track has no way to go, and the division by 1 - size below would
    // fail.
    if (size >= 0.999f) return;
    float share = isHorizontal ? (local->x - rect.x) / rect.width : (local->y - rect.y) / rect.height;
    // The middle of the handle goes to the finger: with a size of 0.25, a share of 0.5 gives 0.375
    // / 0.75 = 0.5.
    float position = std::clamp((share - size / 2) / (1 - size), 0.0f, 1.0f);
    isHorizontal ? view->SetHorizontalPosition(position) : view->SetVerticalPosition(position);
}

}  // namespace platform
