#pragma once

#include "platform/objects/bound_event.h"
#include "platform/ui/component_event.h"
#include "platform/ui/layout.h"
#include "platform/ui/selectable.h"

namespace platform {

// Chooses a number by dragging. The fill ends at the value, and the handle is there.
class Slider : public Selectable, public PotentialDragHandler, public DragHandler {
public:
    BoundEvent<float> onValueChanged;
    // Sent when the value has changed, also if code has set it.
    Stream<float> OnValueChanged() const { return changed.Of(*this); }

    float Value() const { return value; }
    // Sets the value, within the limits of the slider.
    void SetValue(float newValue) { Set(newValue, true); }
    void SetValueSilently(float newValue) { Set(newValue, false); }
    float Minimum() const { return minimum; }
    float Maximum() const { return maximum; }
    void SetRange(float newMinimum, float newMaximum);
    void SetWholeNumbers(bool newValue);

    // The value as a fraction of the range, from 0 to 1.
    float NormalizedValue() const;
    void SetNormalizedValue(float share) { SetValue(Mix(minimum, maximum, share)); }

    // Sets the bar that ends at the value, and the handle. Either may be null.
    void SetParts(Ref<RectTransform> newFill, Ref<RectTransform> newHandle);

    void OnPointerDown(PointerEvent& event) override;
    void OnInitializePotentialDrag(PointerEvent& event) override { event.usesThreshold = false; }
    void OnDrag(PointerEvent& event) override;

protected:
    void OnEnabled() override { Set(value, false); }

private:
    void Set(float newValue, bool withEvent);
    void Follow(const PointerEvent& event);
    void ShowValue();

    float minimum = 0;
    float maximum = 1;
    float value = 0;
    bool wholeNumbers = false;
    Axis direction = Axis::Horizontal;
    Maybe<RectTransform> fill;
    Maybe<RectTransform> handle;
    ComponentEvent<float> changed;
};

}  // namespace platform
