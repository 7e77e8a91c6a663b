#include "engine_core/common_ui/modals/system_terms_modal.h"

#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SystemTermsModal, content, applyToggle, cancelButton, cancelText, applyButton, termsButton,
          privacyPolicyButton, paymentLawButton)

Task<> SystemTermsModal::OnPreOpen() {
    const Args& arguments = Arguments();
    std::array texts = {arguments.terms, arguments.privacyPolicy, arguments.paymentLaw};
    OnTabs({termsButton, privacyPolicyButton, paymentLawButton},
           [this, texts](int32_t tab) { content->Show(texts[tab]); });

    applyToggle->SetIsOnSilently(false);
    applyButton->SetInteractable(false);
    OnChange(applyToggle, [this](bool isOn) { applyButton->SetInteractable(isOn); });
    OnTap(cancelButton, [this] { CloseWith(false); });
    OnTap(applyButton, [this] { CloseWith(true); });

    bool isAsked = arguments.type == TermsType::AskForAgree;
    const auto& buttons = Texts().Button();
    applyToggle->Owner().SetActive(isAsked);
    applyButton->Owner().SetActive(isAsked);
    cancelText->SetText(isAsked ? buttons.Disagree() : buttons.Close());
    co_return;
}

}  // namespace engine_core::common_ui
