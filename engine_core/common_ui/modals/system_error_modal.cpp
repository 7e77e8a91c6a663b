#include "engine_core/common_ui/modals/system_error_modal.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SystemErrorModal, titleText, errorText, cautionText, closeButton, closeButtonText)

Task<> SystemErrorModal::OnPreOpen() {
    const Args& arguments = Arguments();
    titleText->SetText(arguments.titleText);
    errorText->SetText(arguments.errorText);
    cautionText->SetText(arguments.cautionText);
    cautionText->Owner().SetActive(!arguments.cautionText.empty());
    closeButtonText->SetText(arguments.buttonText);
    OnTap(closeButton, [this] { Press(); });
    co_return;
}

void SystemErrorModal::Press() {
    if (auto onClick = Arguments().onClickButton) onClick();
    CloseWith(true);
}

}  // namespace engine_core::common_ui
