/*
 * Keeps a value within a range, shows it through the anchors of a fill and a handle, and lets a
 * finger change it. Changes of the range or of rounding pass through Set, which limits the value,
 * updates the parts and then tells the listeners if it is new.
 */
#include "platform/ui/slider.h"

#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(Slider, minimum, maximum, value, wholeNumbers, direction, fill, handle, onValueChanged)

void Slider::SetRange(float newMinimum, float newMaximum) {
    minimum = newMinimum;
    maximum = std::max(newMinimum, newMaximum);
    Set(value, true);
    ShowValue();
}

void Slider::SetWholeNumbers(bool newValue) {
    wholeNumbers = newValue;
    Set(value, true);
}

float Slider::NormalizedValue() const {
    return maximum > minimum ? (value - minimum) / (maximum - minimum) : 0;
}

void Slider::Set(float newValue, bool withEvent) {
    // NaN has to be replaced first, because clamping would let it through.
    newValue = std::clamp(std::isnan(newValue) ? minimum : newValue, minimum, maximum);
    if (wholeNumbers) newValue = std::round(newValue);
    bool isNew = std::exchange(value, newValue) != newValue;
    ShowValue();
    if (!isNew || !withEvent) return;
    // Holds the slider while listeners run, since `changed` and `value` are still used after the
    // first of them.
    Ref<Slider> keep(this);
    onValueChanged.Invoke(value);
    changed.Send(value);
}

void Slider::SetParts(Ref<RectTransform> newFill, Ref<RectTransform> newHandle) {
    fill = newFill;
    handle = newHandle;
    ShowValue();
}

void Slider::ShowValue() {
    float share = NormalizedValue();
    auto place = [&](const Link<RectTransform>& part, bool isPoint) {
        if (!part) return;
        Vector2 min = part->AnchorMin(), max = part->AnchorMax();
        (direction == Axis::Horizontal ? max.x : max.y) = share;
        (direction == Axis::Horizontal ? min.x : min.y) = isPoint ? share : 0;
        part->SetAnchors(min, max);
    };
    // The fill reaches from 0 to the share, while both anchors of the handle lie on it. A value of
    // 4 between 2 and 10 gives 0.25.
    place(fill, false);
    place(handle, true);
}

void Slider::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    Follow(event);
}

void Slider::OnDrag(PointerEvent& event) {
    Follow(event);
}

void Slider::Follow(const PointerEvent& event) {
    if (!Accepts(event)) return;
    // The track is the parent of the handle or, without a handle, of the fill.
    Transform* track = handle ? handle->Parent() : fill ? fill->Parent() : nullptr;
    auto* rectangle = dynamic_cast<RectTransform*>(track);
    const RectTransform& area = rectangle ? *rectangle : Rectangle();
    Optional<Vector2> local = screen_points::ToLocal(area, event.position);
    Rect rect = area.GetRect();
    // An empty track would cause a division by zero below.
    if (!local || rect.IsEmpty()) return;
    Vector2 share = {(local->x - rect.x) / rect.width, (local->y - rect.y) / rect.height};
    SetNormalizedValue(std::clamp(direction == Axis::Horizontal ? share.x : share.y, 0.0f, 1.0f));
}

}  // namespace platform
