#pragma once

#include "engine_core/common_ui/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

struct SystemErrorModalArgs {
    std::string titleText;
    std::string errorText;
    std::string buttonText;
    std::function<void()> onClickButton;
    std::string cautionText;
};

// Says that something failed. Its one button closes it, and is the answer 0.
class SystemErrorModal : public StretchModalBase<SystemErrorModalArgs> {
public:
    using Args = SystemErrorModalArgs;

    Link<OrnTextUI> titleText;
    Link<OrnTextUI> errorText;
    Link<OrnTextUI> cautionText;
    Link<CommonButton> closeButton;
    Link<OrnTextUI> closeButtonText;

protected:
    Task<> OnPreOpen() override;
};

}  // namespace engine_core::common_ui
