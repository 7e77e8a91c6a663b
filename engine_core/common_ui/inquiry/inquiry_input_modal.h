#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/inquiry/inquiry_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/input_field.h"

namespace engine_core::common_ui {

// The player's mail address and message. What was typed stays while it is looked at again.
class InquiryInputModal : public ModalBase<InquiryInputModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void ShowBody(const std::string& text);
    void ShowCheck();

    Link<OrnTextUI> inquiryTypeText;
    Link<InputField> mailAddressInput;
    Link<SceneObject> cautionText;  // about an address that can't be one
    Link<InputField> bodyInput;
    Link<OrnTextUI> bodyCountText;
    Link<CommonButton> cancelButton;
    Link<CommonButton> positiveButton;
};

}  // namespace engine_core::common_ui
