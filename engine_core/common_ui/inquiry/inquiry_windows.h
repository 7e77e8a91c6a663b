#pragma once

#include "engine_core/common_ui/modals/window.h"

// How players write to the support: choose what it is about, write, look at it again, send.
namespace engine_core::common_ui {

enum class InquiryType { OpinionsAndRequests, BugReport };
std::string NameOfInquiry(InquiryType type);

WINDOW(InquirySelectionCategory)
// What to read before.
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
