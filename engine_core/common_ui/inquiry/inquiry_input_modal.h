#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/common_ui/inquiry/inquiry_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

// The player's mail address and message. What was typed stays while it is looked at again.
class InquiryInputModal : public ModalBase<InquiryInputModal> {
protected:
    Task<> OnPreOpen() override;

private:
    std::string MailAddress() const;
    void ShowCheck();

    Link<OrnTextUI> inquiryTypeText;
    Link<InputField> mailAddressInput;
    Link<SceneObject> cautionText;  // about an address that can't be one
    Link<TextInput> bodyInput;
    Link<CommonButton> cancelButton;
    Link<CommonButton> positiveButton;
};

}  // namespace engine_core::common_ui
