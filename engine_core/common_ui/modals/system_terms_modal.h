#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/custom_html_view.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// Shows the terms of service and related texts, for the player to agree or only to read. Returns true if he agrees.
class SystemTermsModal : public ModalBase<SystemTermsModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<CustomHtmlView> content;
    Link<CommonToggle> applyToggle;
    Link<CommonButton> cancelButton;
    Link<OrnTextUI> cancelText;
    Link<CommonButton> applyButton;
    // The tabs for the texts.
    Link<CommonToggle> termsButton;
    Link<CommonToggle> privacyPolicyButton;
    Link<CommonToggle> paymentLawButton;
};

}  // namespace engine_core::common_ui
