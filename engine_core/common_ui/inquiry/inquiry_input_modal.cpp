/*
 * Takes a mail address and a message and hands them to the confirmation window. Changes in either
 * field run ShowCheck, which controls the caution and the button for going on. The values are read
 * again when that button is touched, so the confirmation gets the current texts.
 */
#include "engine_core/common_ui/inquiry/inquiry_input_modal.h"

#include "platform/data/text.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(InquiryInputModal, inquiryTypeText, mailAddressInput, cautionText, bodyInput, cancelButton, positiveButton)

namespace {

// Whether the text looks like a mail address: it has something before an @, and a dot within what follows.
bool IsMailAddress(std::string_view text) {
    if (text.find_first_of(" \t\r\n") != text.npos) return false;
    size_t at = text.rfind('@'), dot = text.rfind('.');
    return at != text.npos && dot != text.npos && at > 0 && dot > at + 1 && dot + 1 < text.size();
}

}  // namespace

Task<> InquiryInputModal::OnPreOpen() {
    inquiryTypeText->SetText(NameOfInquiry(Arguments().inquiryType));
    OnChange(mailAddressInput, [this] { ShowCheck(); });
    OnChange(bodyInput, [this] { ShowCheck(); });
    OnTap(cancelButton, [this] { CloseModal(); });
    OnTap(positiveButton, [this](CancellationToken token) {
        return Open<InquiryInputConfirmationModal>({.inquiryType = Arguments().inquiryType,
                                                    .mailAddressText = MailAddress(),
                                                    .bodyText = bodyInput->CleanText()},
                                                   token);
    });
    co_return;
}

std::string InquiryInputModal::MailAddress() const {
    // Trimmed for the check and for sending alike, so spaces around the address do no harm.
    return std::string(Trim(mailAddressInput->Text()));
}

void InquiryInputModal::ShowCheck() {
    const std::string address = MailAddress();
    // An empty field shows no caution, but it still blocks the button below.
    cautionText->SetActive(!address.empty() && !IsMailAddress(address));
    positiveButton->SetInteractable(IsMailAddress(address) && !bodyInput->CleanText().empty());
}

}  // namespace engine_core::common_ui
