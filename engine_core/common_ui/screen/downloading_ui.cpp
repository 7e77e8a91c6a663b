#include "engine_core/common_ui/screen/downloading_ui.h"

#include <fmt/format.h>

#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(DownloadingUI, transition, slider, percentText)

Task<> DownloadingUI::ShowAsync(CancellationToken token) {
    Owner().SetActive(true);
    SetProgress(0);
    if (transition) co_await transition->OpenAsync(token);
}

void DownloadingUI::Hide() {
    if (Owner().IsActiveSelf()) Detach(HideAsync());
}

Task<> DownloadingUI::HideAsync() {
    if (transition) {
        co_await transition->CloseAsync(DestroyToken());
        // The next download may have begun.
        if (transition->CurrentStateType() != UITransitionStateType::Closed) co_return;
    }
    Owner().SetActive(false);
}

void DownloadingUI::SetProgress(float value) {
    value = std::clamp(value, 0.0f, 1.0f);
    const std::string unit = Texts().ParamUnitAndFormat().PerUnit();
    if (percentText) percentText->SetText(fmt::format("{}{}", static_cast<int32_t>(value * 100), unit));
    if (slider) slider->SetValue(value);
}

}  // namespace engine_core::common_ui
