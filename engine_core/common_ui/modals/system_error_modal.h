#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// Tells the player that something has failed. The only button closes the window, which returns 0.
class SystemErrorModal : public StretchModalBase<SystemErrorModal> {
public:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> errorText;
    Link<OrnTextUI> cautionText;
    Link<CommonButton> closeButton;
    Link<OrnTextUI> closeButtonText;

protected:
    Task<> OnPreOpen() override;

private:
    void Press();
};

}  // namespace engine_core::common_ui
