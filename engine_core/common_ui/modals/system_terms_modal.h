#pragma once

#include "engine_core/common_ui/common_button.h"
#include "engine_core/common_ui/common_toggle.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

enum class TermsType { AskForAgree, Confirm };

// The texts as the server writes them.
struct SystemTermsModalArgs {
    std::string terms;
    std::string privacyPolicy;
    std::string paymentLaw;
    TermsType type = TermsType::AskForAgree;
};

// The terms of service and what belongs to them, to agree to or only to read. Closes with true if the player agrees.
class SystemTermsModal : public ModalBase<SystemTermsModalArgs> {
public:
    using Args = SystemTermsModalArgs;

protected:
    Task<> OnPreOpen() override;

private:
    void ShowText(const std::string& text);
    void Answer(bool isAgreed);

    // What a text is made of, as templates.
    Link<OrnTextUI> headingText;
    Link<OrnTextUI> bodyText;
    Link<ScrollView> scroll;
    Link<CommonToggle> applyToggle;
    Link<CommonButton> cancelButton;
    Link<OrnTextUI> cancelText;
    Link<CommonButton> applyButton;
    // Tabs.
    Link<CommonToggle> termsButton;
    Link<CommonToggle> privacyPolicyButton;
    Link<CommonToggle> paymentLawButton;
};

}  // namespace engine_core::common_ui
