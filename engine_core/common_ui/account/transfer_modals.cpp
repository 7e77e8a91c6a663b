#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/account/transfer_windows.h"
#include "engine_core/common_ui/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/user.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/device/device.h"
#include "platform/objects/component_class.h"
#include "platform/ui/input_field.h"

namespace engine_core::common_ui {

using namespace networking;

namespace {

constexpr size_t ShortestPassword = 5;

const auto& Texts() {
    return localizations::LocalizationManager::Instance().ModalTitleAndMessage();
}

}  // namespace

class UserTransferenceSettingModal : public ModalBase<UserTransferenceSettingModal> {
protected:
    Task<> OnPreOpen() override {
        auto setting = co_await UserGetTransferSettingAPI::ConnectAsync({}, DestroyToken());
        loginIdText->SetPlainText(setting.loginId);
        for (const auto& input : {passwordInput, confirmationInput}) {
            input->SetContent(InputField::Content::Password);
            OnChange(input, [this] { ShowCheck(); });
        }
        OnTap(copyButton, [this] { Device::SetClipboard(loginIdText->Text()); });
        OnTap(saveButton, [this](CancellationToken token) { return Save(token); });
        OnTap(closeButton, [this] { CloseModal(); });
    }

private:
    void ShowCheck() {
        const std::string& password = passwordInput->Text();
        saveButton->SetInteractable(password.size() >= ShortestPassword && password == confirmationInput->Text());
    }
    Task<> Save(CancellationToken token) {
        co_await UserChangeTransferPasswordAPI::ConnectAsync({.newPassword = passwordInput->Text()}, token);
        co_await Tell({.title = Texts().UserTransferenceSettingTitle(),
                       .content = Texts().UserTransferenceMessage6(),
                       .caution = Texts().UserTransferenceMessage5()},
                      token);
        CloseModal();
    }

    Link<OrnTextUI> loginIdText;
    Link<InputField> passwordInput;
    Link<InputField> confirmationInput;
    Link<CommonButton> copyButton;
    Link<CommonButton> saveButton;
    Link<CommonButton> closeButton;
};
COMPONENT(UserTransferenceSettingModal, loginIdText, passwordInput, confirmationInput, copyButton, saveButton,
          closeButton)

class UserTransferenceInputModal : public ModalBase<UserTransferenceInputModal> {
protected:
    Task<> OnPreOpen() override {
        passwordInput->SetContent(InputField::Content::Password);
        for (const auto& input : {loginIdInput, passwordInput}) OnChange(input, [this] { ShowCheck(); });
        OnTap(transferButton, [this](CancellationToken token) { return Transfer(token); });
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    void ShowCheck() {
        transferButton->SetInteractable(!loginIdInput->Text().empty() && !passwordInput->Text().empty());
    }
    // The reply has replaced the account of this device when it is here.
    Task<> Transfer(CancellationToken token) {
        co_await UserTransferAPI::ConnectAsync({.loginId = loginIdInput->Text(),
                                                .password = passwordInput->Text(),
                                                .deviceInfo = DeviceDeviceInfo::CreateFromSystemInfo(),
                                                .inflowRouteType = "MAIN"},
                                               token);
        apps::AppManager::Instance()->UnregisterPushMessages();
        co_await Tell({.title = Texts().UserTransferTitle(),
                       .content = Texts().UserTransferSuccessMessage(),
                       .caution = Texts().UserTransferSuccessCaution()},
                      token);
        apps::AppManager::ReturnToTitle();
    }

    Link<InputField> loginIdInput;
    Link<InputField> passwordInput;
    Link<CommonButton> transferButton;
    Link<CommonButton> closeButton;
};
COMPONENT(UserTransferenceInputModal, loginIdInput, passwordInput, transferButton, closeButton)

}  // namespace engine_core::common_ui
