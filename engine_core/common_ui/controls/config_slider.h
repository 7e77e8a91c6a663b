#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/slider.h"

namespace engine_core::common_ui {

// A number that the player sets with a slider, or step by step with two buttons. Both report changes through the
// slider.
class PlusMinusSlider : public Component, public TapTarget {
public:
    Link<Slider> slider;
    Maybe<CommonButton> plusButton;
    Maybe<CommonButton> minusButton;
    Maybe<OrnTextUI> valueText;

    Stream<float> OnValueChanged() const { return slider->OnValueChanged(); }
    float Value() const { return slider->Value(); }
    void SetValue(float value) { slider->SetValue(value); }
    void SetValueSilently(float value);
    void SetRange(float minimum, float maximum) { slider->SetRange(minimum, maximum); }

protected:
    // Derived classes that override it call this one first.
    void OnCreated() override;
    virtual void ShowValue();
};

// A slider for a volume from 0 to 10. The player can mute it, and it then returns to its old value.
class ConfigSlider : public PlusMinusSlider {
public:
    Link<CommonButton> muteButton;
    Link<SceneObject> muteButtonMask;  // covers the slider while the sound is muted

    int32_t Volume() const { return static_cast<int32_t>(Value()); }
    int32_t LastVolume() const { return lastVolume; }
    void SetVolumesSilently(int32_t volume, int32_t newLastVolume);

protected:
    void OnCreated() override;
    void ShowValue() override;

private:
    void ToggleMute();

    int32_t lastVolume = 0;
};

}  // namespace engine_core::common_ui
