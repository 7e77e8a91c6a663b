#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/inquiry/inquiry_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

class InquirySelectionCategoryModal : public ModalBase<InquirySelectionCategoryModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<CommonButton> openBeforeInquiryButton;
    Link<CommonButton> opinionsAndRequestsButton;
    Link<CommonButton> bugReportButton;
    Link<CommonButton> closeButton;
};

// Asks the player to look at the help first, since many questions are answered there.
class InquiryPreCheckModal : public ModalBase<InquiryPreCheckModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<CommonButton> faqButton;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
