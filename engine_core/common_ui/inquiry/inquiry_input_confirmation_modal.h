/*
 * Declares the last window before an inquiry is sent, with three ways out: to the topics, to the
 * text, or on to sending.
 */
#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/inquiry/inquiry_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// Shows the player's message once more before it is sent.
class InquiryInputConfirmationModal : public ModalBase<InquiryInputConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void Cancel();
    Task<> SendAsync(CancellationToken token);

    Link<OrnTextUI> inquiryTypeText;
    Link<OrnTextUI> mailAddressText;
    Link<OrnTextUI> bodyText;
    // Gives up the entered text, while backEditPhaseButton returns to it.
    Link<CommonButton> cancelButton;
    Link<CommonButton> backEditPhaseButton;
    Link<CommonButton> applyButton;
};

}  // namespace engine_core::common_ui
