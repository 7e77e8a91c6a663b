#include "engine_core/common_ui/inquiry/inquiry_input_modal.h"

#include "engine_core/extensions/string_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/utilities/string_utility.h"
#include "platform/data/format.h"
#include "platform/data/text.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(InquiryInputModal, inquiryTypeText, mailAddressInput, cautionText, bodyInput, bodyCountText, cancelButton,
          positiveButton)

namespace {

constexpr int32_t MaxBodyCount = 999;

// Something before an @, and a dot within what is behind it.
bool IsMailAddress(std::string_view text) {
    if (text.find_first_of(" \t\r\n") != text.npos) return false;
    size_t at = text.rfind('@'), dot = text.rfind('.');
    return at != text.npos && dot != text.npos && at > 0 && dot > at + 1 && dot + 1 < text.size();
}

}  // namespace

Task<> InquiryInputModal::OnPreOpen() {
    inquiryTypeText->SetText(NameOfInquiry(Arguments().inquiryType));
    bodyInput->SetCharacterLimit(MaxBodyCount);
    bodyInput->SetFilter([](const std::string& text, char32_t added) {
        return utilities::StringValidator::ValidateInput(text, added, MaxBodyCount, false);
    });
    OnChange(mailAddressInput, [this] { ShowCheck(); });
    OnChange(bodyInput, [this](const std::string& text) { ShowBody(text); });
    OnTap(cancelButton, [this] { CloseModal(); });
    OnTap(positiveButton, [this](CancellationToken token) {
        return Open<InquiryInputConfirmationModal>({.inquiryType = Arguments().inquiryType,
                                                    .mailAddressText = mailAddressInput->Text(),
                                                    .bodyText = bodyInput->Text()},
                                                   token);
    });
    co_return;
}

void InquiryInputModal::ShowBody(const std::string& text) {
    // What was pasted may hold what can't be typed.
    std::string clean = extensions::TruncateString(text, MaxBodyCount);
    bodyInput->SetTextSilently(clean);
    bodyCountText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(Utf16Length(clean), MaxBodyCount));
    ShowCheck();
}

void InquiryInputModal::ShowCheck() {
    const std::string& address = mailAddressInput->Text();
    cautionText->SetActive(!address.empty() && !IsMailAddress(address));
    positiveButton->SetInteractable(IsMailAddress(address) && !bodyInput->Text().empty());
}

}  // namespace engine_core::common_ui
