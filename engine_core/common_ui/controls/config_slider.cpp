#include "engine_core/common_ui/controls/config_slider.h"

#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(PlusMinusSlider, slider, plusButton, minusButton, valueText)
COMPONENT(ConfigSlider, muteButton, muteButtonMask)

void PlusMinusSlider::OnCreated() {
    OnChange(slider, [this] { ShowValue(); });
    OnTap(plusButton, [this] { SetValue(Value() + 1); });
    OnTap(minusButton, [this] { SetValue(Value() - 1); });
    ShowValue();
}

void PlusMinusSlider::SetValueSilently(float value) {
    slider->SetValueSilently(value);
    ShowValue();
}

void PlusMinusSlider::ShowValue() {
    if (valueText) valueText->SetPlainText(Format("{0}", Value()));
}

void ConfigSlider::OnCreated() {
    PlusMinusSlider::OnCreated();
    OnTap(muteButton, [this] { ToggleMute(); });
}

void ConfigSlider::SetVolumesSilently(int32_t volume, int32_t newLastVolume) {
    lastVolume = newLastVolume;
    SetValueSilently(static_cast<float>(volume));
}

void ConfigSlider::ShowValue() {
    PlusMinusSlider::ShowValue();
    if (muteButtonMask) muteButtonMask->SetActive(Volume() == 0);
}

void ConfigSlider::ToggleMute() {
    bool isMuted = Volume() == 0;
    if (!isMuted) lastVolume = Volume();
    SetValue(isMuted ? static_cast<float>(std::max(lastVolume, 1)) : 0);
}

}  // namespace engine_core::common_ui
