#include "engine_core/common_ui/modals/system_terms_modal.h"

#include "engine_core/localizations/localization_manager.h"
#include "engine_core/utilities/custom_html_utility.h"
#include "platform/objects/component_class.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

using utilities::CustomHtmlTextObject;
using utilities::CustomHtmlUtility;

COMPONENT(SystemTermsModal, headingText, bodyText, scroll, applyToggle, cancelButton, cancelText, applyButton,
          termsButton, privacyPolicyButton, paymentLawButton)

Task<> SystemTermsModal::OnPreOpen() {
    const Args& arguments = Arguments();
    std::array texts = {arguments.terms, arguments.privacyPolicy, arguments.paymentLaw};
    OnTabs({termsButton, privacyPolicyButton, paymentLawButton}, [this, texts](int32_t tab) { ShowText(texts[tab]); });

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

void SystemTermsModal::ShowText(const std::string& text) {
    SceneObject& content = scroll->content->Owner();
    for (const Ref<SceneObject>& old : List<Ref<SceneObject>>(content.Children())) Destroy(old);
    for (const auto& part : CustomHtmlUtility::ConvertCustomHtmlString(text)) {
        const auto* line = std::get_if<CustomHtmlTextObject>(&part);
        if (!line) continue;
        Ref<OrnTextUI> label = Copy((line->isTitle ? headingText : bodyText).Get(), &content);
        label->SetText(line->text);
        label->Owner().SetActive(true);
    }
    scroll->SetNormalizedPosition({0, 1});
}

}  // namespace engine_core::common_ui
