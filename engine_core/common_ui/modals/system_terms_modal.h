#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/custom_html_view.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// The terms of service and what belongs to them, to agree to or only to read. Closes with true if the player agrees.
class SystemTermsModal : public ModalBase<SystemTermsModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<CustomHtmlView> content;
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
