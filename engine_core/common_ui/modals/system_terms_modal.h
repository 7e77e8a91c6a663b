#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

// The terms of service and what belongs to them, to agree to or only to read. Closes with true if the player agrees.
class SystemTermsModal : public ModalBase<SystemTermsModal> {
public:
protected:
    Task<> OnPreOpen() override;

private:
    void ShowText(const std::string& text);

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
