#include "engine_core/common_ui/account/transfer_inputs.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/data/text.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(NewPasswordUI, passwordInput, confirmationInput, cautionText)
COMPONENT(MailedCodeUI, addressInput, codeInput, sendButton, sendButtonText)

void NewPasswordUI::OnCreated() {
    for (const auto& input : {passwordInput, confirmationInput}) {
        input->SetContent(InputField::Content::Password);
        OnChange(input, [this] {
            std::string mistake = Mistake();
            cautionText->SetText(mistake);
            isComplete.Set(mistake.empty() && !Password().empty());
        });
    }
}

std::string NewPasswordUI::Mistake() const {
    constexpr int32_t shortest = 5;
    const std::string &password = passwordInput->Text(), &confirmation = confirmationInput->Text();
    const auto& texts = Texts().ModalTitleAndMessage();
    if (password.empty() && confirmation.empty()) return "";
    if (password.empty()) return texts.UserTransferPasswordPlaceholder();
    if (confirmation.empty()) return texts.UserTransferPasswordAgain();
    if (password != confirmation) return texts.MismatchPassword();
    return Utf16Length(password) < shortest ? texts.PasswordCountLimit() : "";
}

void MailedCodeUI::OnCreated() {
    codeInput->SetContent(InputField::Content::Digits);
    OnChange(codeInput, [this] { isComplete.Set(!address.empty() && !Code().empty()); });
    OnTap(sendButton, [this](CancellationToken token) { return Send(token); });
    ShowButton();
}

// The address without blanks: keyboards of phones add one when they complete a word.
std::string MailedCodeUI::TypedAddress() const {
    return std::string(Trim(addressInput->Text()));
}

Task<> MailedCodeUI::Send(CancellationToken token) {
    std::string typed = TypedAddress();
    co_await send(typed, token);
    const auto& texts = Texts().ModalTitleAndMessage();
    bool isFirst = address != typed;
    address = typed;
    codeInput->SetText("");
    constexpr double secondsToWait = 30;
    nextSendAt = Clock::RealTime() + secondsToWait;
    if (isFirst) {
        apps::UIManager::Instance()->toastManager->ShowMessage(texts.AuthcodeSentMessage());
    } else {
        co_await Tell({.title = texts.AuthcodeResendTitle(),
                       .content = texts.AuthcodeResendMessage(),
                       .caution = texts.AuthcodeResendCaution(),
                       .isCautionQuiet = true},
                      token);
    }
}

void MailedCodeUI::ShowButton() {
    const auto& texts = Texts().Button();
    // Whoever has corrected the address doesn't have to wait.
    bool isResend = !address.empty() && TypedAddress() == address;
    double left = isResend ? std::ceil(nextSendAt - Clock::RealTime()) : 0;
    sendButton->SetInteractable(left <= 0 && !addressInput->Text().empty());
    std::string text = isResend ? texts.ResendAuthcode() : texts.Send();
    sendButtonText->SetText(left > 0 ? Format("{0} ({1})", text, static_cast<int64_t>(left)) : text);
}

}  // namespace engine_core::common_ui
