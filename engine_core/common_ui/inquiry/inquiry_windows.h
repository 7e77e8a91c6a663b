#pragma once

#include "engine_core/common_ui/modals/window.h"

// Windows in which players write to the support: they choose a subject, write, read it once more, and send it.
namespace engine_core::common_ui {

enum class InquiryType { OpinionsAndRequests, BugReport };
std::string NameOfInquiry(InquiryType type);

WINDOW(InquirySelectionCategory)
// Shows what players should read before they write to the support.
WINDOW(InquiryPreCheck)

struct InquiryInputModalArgs {
    InquiryType inquiryType = {};
};
WINDOW(InquiryInput, InquiryInputModalArgs)

struct InquiryInputConfirmationModalArgs {
    InquiryType inquiryType = {};
    std::string mailAddressText;
    std::string bodyText;
};
WINDOW(InquiryInputConfirmation, InquiryInputConfirmationModalArgs)

}  // namespace engine_core::common_ui
