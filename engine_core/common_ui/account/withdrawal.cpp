#include "engine_core/common_ui/account/withdrawal.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

class UserWithdrawConfirmationModal : public ModalBase<UserWithdrawConfirmationModal> {
protected:
    Task<> OnPreOpen() override {
        checkBoxToggle->SetIsOnSilently(false);
        withdrawButton->SetInteractable(false);
        OnChange(checkBoxToggle, [this](bool isOn) { withdrawButton->SetInteractable(isOn); });
        OnTap(withdrawButton, [this] { CloseWith(true); });
        OnTap(cancelButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<CommonToggle> checkBoxToggle;
    Link<CommonButton> withdrawButton;
    Link<CommonButton> cancelButton;
};
COMPONENT(UserWithdrawConfirmationModal, checkBoxToggle, withdrawButton, cancelButton)

Task<> Withdraw(CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    const auto& buttons = Texts().Button();
    if (!co_await Open<UserWithdrawConfirmationModal>({}, token)) co_return;
    if (!co_await Confirm({.content = texts.WithdrawReconfirmConfirmationMessage(),
                           .caution = texts.WithdrawalConfirmationCaution(),
                           .yes = buttons.Withdraw(),
                           .look = ConfirmationLook::Negative},
                          token)) {
        co_return;
    }
    std::string appToken = save_data::LocalSaveManager::ImmutableData().appToken;
    co_await networking::UserWithdrawAPI::ConnectAsync({.appToken = appToken}, token);
    // An empty token, because the account is already deleted: the player has to read this even if a window below
    // closes.
    co_await Tell({.title = texts.WithdrawFinishedConfirmationTitle(),
                   .content = texts.WithdrawFinishedConfirmationMessage(),
                   .close = buttons.Ok()},
                  {});
    apps::AppManager::DeleteUserAccount();
    apps::AppManager::ReturnToTitle();
}

}  // namespace engine_core::common_ui
