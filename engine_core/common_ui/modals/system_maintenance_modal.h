#pragma once

#include "engine_core/common_ui/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

struct SystemMaintenanceModalArgs {
    std::string message;
    // As the server writes them.
    std::string maintenanceStartAt;
    std::string maintenanceEndAt;
    std::string twitterUrl;  // empty: there is no page about it
    std::function<void()> onClickToTitle;
};

// The server is closed, and until when. The player can read more about it, or try again from the title.
class SystemMaintenanceModal : public StretchModalBase<SystemMaintenanceModalArgs> {
public:
    using Args = SystemMaintenanceModalArgs;

    Link<OrnTextUI> messageText;
    Link<OrnTextUI> dateText;
    Link<CommonButton> openTwitterButton;
    Link<CommonButton> toTitleButton;

protected:
    Task<> OnPreOpen() override;
};

}  // namespace engine_core::common_ui
