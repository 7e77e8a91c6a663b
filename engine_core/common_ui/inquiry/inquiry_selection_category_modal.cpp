/*
 * Opens the windows around the start of an inquiry: the topic buttons lead to the input window
 * with their type, and the check beforehand leads to the FAQ. The name of a topic is also defined
 * here; the later windows show it, and it is sent as the subject.
 */
#include "engine_core/common_ui/inquiry/inquiry_selection_category_modal.h"

#include "engine_core/common_ui/help/help_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(InquirySelectionCategoryModal, openBeforeInquiryButton, opinionsAndRequestsButton, bugReportButton,
          closeButton)
COMPONENT(InquiryPreCheckModal, faqButton, closeButton)

std::string NameOfInquiry(InquiryType type) {
    const auto& texts = Texts().CommonNoun();
    switch (type) {
        case InquiryType::OpinionsAndRequests: return texts.OpinionsAndRequests();
        case InquiryType::BugReport: return texts.BugReport();
        // A value outside the enum throws, so no inquiry gets a made-up subject.
        default: throw ArgumentOutOfRangeError("inquiryType");
    }
}

Task<> InquirySelectionCategoryModal::OnPreOpen() {
    OnTap(openBeforeInquiryButton, [](CancellationToken token) { return Open<InquiryPreCheckModal>({}, token); });
    // Builds the handler for one topic. The type is captured by value, because the handler runs
    // long after this call has returned.
    auto write = [](InquiryType type) {
        return [type](CancellationToken token) { return Open<InquiryInputModal>({.inquiryType = type}, token); };
    };
    OnTap(opinionsAndRequestsButton, write(InquiryType::OpinionsAndRequests));
    OnTap(bugReportButton, write(InquiryType::BugReport));
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

Task<> InquiryPreCheckModal::OnPreOpen() {
    OnTap(faqButton,
          [](CancellationToken token) { return Open<SystemHelpModal>({.mode = HelpModalMode::FAQ}, token); });
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

}  // namespace engine_core::common_ui
