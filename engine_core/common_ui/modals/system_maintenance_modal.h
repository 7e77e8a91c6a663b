#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// Tells the player that the server is closed, and until when. He can read more about it, or return to the title and try
// again.
class SystemMaintenanceModal : public StretchModalBase<SystemMaintenanceModal> {
public:
    Link<OrnTextUI> messageText;
    Link<OrnTextUI> dateText;
    Link<CommonButton> openTwitterButton;
    Link<CommonButton> toTitleButton;

protected:
    Task<> OnPreOpen() override;

private:
    void GoToTitle();
};

}  // namespace engine_core::common_ui
