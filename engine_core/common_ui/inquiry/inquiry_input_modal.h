#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/common_ui/inquiry/inquiry_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

// Lets the player enter his mail address and message. The texts are kept while he looks at them once more.
class InquiryInputModal : public ModalBase<InquiryInputModal> {
protected:
    Task<> OnPreOpen() override;

private:
    std::string MailAddress() const;
    void ShowCheck();

    Link<OrnTextUI> inquiryTypeText;
    Link<InputField> mailAddressInput;
    Link<SceneObject> cautionText;  // shown if the address can't be a mail address
    Link<TextInput> bodyInput;
    Link<CommonButton> cancelButton;
    Link<CommonButton> positiveButton;
};

}  // namespace engine_core::common_ui
