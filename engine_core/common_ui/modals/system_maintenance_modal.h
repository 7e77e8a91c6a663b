#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// The server is closed, and until when. The player can read more about it, or try again from the title.
class SystemMaintenanceModal : public StretchModalBase<SystemMaintenanceModal> {
public:
    Link<OrnTextUI> messageText;
    Link<OrnTextUI> dateText;
    Link<CommonButton> openTwitterButton;
    Link<CommonButton> toTitleButton;

    void OnClickAndroidBackKey() override { GoToTitle(); }

protected:
    Task<> OnPreOpen() override;

private:
    void GoToTitle();
};

}  // namespace engine_core::common_ui
