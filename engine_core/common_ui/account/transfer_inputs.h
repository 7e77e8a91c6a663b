#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/input_field.h"

// Parts of the windows for moving an account. Both can tell whether the player has filled them in completely. The text
// is only kept in their fields.
namespace engine_core::common_ui {

// Two fields for a new password, which the player has to type twice.
class NewPasswordUI : public Component, public TapTarget {
public:
    const std::string& Password() const { return passwordInput->Text(); }
    Stream<bool> OnValueChanged() const { return isComplete.AsStream(); }

protected:
    void OnCreated() override;

private:
    // What is wrong with the password, as a text for the player. Empty if nothing is.
    std::string Mistake() const;

    Link<InputField> passwordInput;
    Link<InputField> confirmationInput;
    Link<OrnTextUI> cautionText;
    Property<bool> isComplete{false};
};

// Two fields: for a mail address, and for a code that is sent there. The code proves that the player can read the
// mails.
class MailedCodeUI : public Component, public TapTarget {
public:
    // Asks the server to send a code to the address.
    std::function<Task<>(std::string address, CancellationToken token)> send;

    // The address to which the code was sent, even if the player has changed the text since.
    const std::string& Address() const { return address; }
    const std::string& Code() const { return codeInput->Text(); }
    Stream<bool> OnValueChanged() const { return isComplete.AsStream(); }

protected:
    void OnCreated() override;
    void OnUpdate() override { ShowButton(); }

private:
    Task<> Send(CancellationToken token);
    void ShowButton();
    std::string TypedAddress() const;

    Link<InputField> addressInput;
    Link<InputField> codeInput;
    Link<CommonButton> sendButton;
    Link<OrnTextUI> sendButtonText;
    std::string address;
    double nextSendAt = 0;
    Property<bool> isComplete{false};
};

}  // namespace engine_core::common_ui
