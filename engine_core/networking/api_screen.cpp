#include "engine_core/networking/api_screen.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/modals/system_confirmation_modal.h"
#include "engine_core/common_ui/modals/system_error_modal.h"
#include "engine_core/common_ui/modals/system_maintenance_modal.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/error_replies.h"

namespace engine_core::networking {

using namespace common_ui;
using apps::AppManager;
using apps::UIManager;
using scenes::SceneManager;
using scenes::SceneType;

namespace {

// A button writes its index here and closes the window.
using Pressed = std::shared_ptr<int32_t>;

Ref<Object> ConfirmationArguments(const ApiDialog& dialog, const Pressed& pressed) {
    SystemConfirmationModalArgs arguments{.title = dialog.title, .content = dialog.message};
    for (int32_t i = 0; i < dialog.buttons.Count(); ++i) {
        arguments.buttons.Add(
            {.text = dialog.buttons[i].text,
             .look = dialog.buttons[i].isPositive ? ConfirmationLook::Positive : ConfirmationLook::Normal,
             .onClicked = [pressed, i](SystemConfirmationModal& modal) -> Task<> {
                 *pressed = i;
                 modal.Close();
                 return []() static -> Task<> { co_return; }();
             }});
    }
    return Box(std::move(arguments));
}

Ref<Object> ErrorArguments(const ApiDialog& dialog, const Pressed& pressed) {
    return Box(SystemErrorModalArgs{.titleText = dialog.title,
                                    .errorText = dialog.message,
                                    .buttonText = dialog.buttons.First().text,
                                    .onClickButton = [pressed] { *pressed = 0; }});
}

Task<int32_t> WaitUntilClosed(Ref<ModalWindow> window, Pressed pressed, CancellationToken token) {
    try {
        co_await window->WaitCloseAsync(std::move(token));
    } catch (const CancelledError&) {
        window->Close();
        throw;
    }
    co_return *pressed;
}

// Also while other windows wait for the very request that has failed.
Task<Ref<ModalWindow>> OpenAboveAll(ModalType type, Ref<Object> arguments) {
    return UIManager::Instance()->frontModalManager->OpenUrgentModalAsync(type, std::move(arguments));
}

}  // namespace

ScopedHold ApiScreen::HoldLoading() {
    return UIManager::ExistsInstance() ? UIManager::Instance()->OpenSmallLoadingUI() : ScopedHold();
}

void ApiScreen::EndAllLoading() {
    if (UIManager::ExistsInstance()) UIManager::Instance()->ResetTouchGuardAndLoading();
}

Task<Task<int32_t>> ApiScreen::Open(ApiDialog dialog, CancellationToken token) {
    token.ThrowIfCancelled();
    auto pressed = std::make_shared<int32_t>(-1);
    // Without an interface there is nobody to ask.
    if (!UIManager::ExistsInstance()) co_return Task<int32_t>([]() static -> Task<int32_t> { co_return -1; }());
    if (dialog.title.empty()) {
        dialog.title = localizations::LocalizationManager::Instance().ModalTitleAndMessage().ConfirmTitle();
    }
    bool isError = dialog.kind == ApiDialog::Kind::Error;
    Ref<Object> arguments = isError ? ErrorArguments(dialog, pressed) : ConfirmationArguments(dialog, pressed);
    Ref<ModalWindow> window =
        co_await OpenAboveAll(isError ? ModalType::SystemError : ModalType::SystemConfirmation, std::move(arguments));
    co_return WaitUntilClosed(std::move(window), std::move(pressed), std::move(token));
}

Task<> ApiScreen::OpenMaintenance(MaintenanceAPIResponse maintenance) {
    SystemMaintenanceModalArgs arguments{
        .message = maintenance.errorMessage,
        .maintenanceStartAt = maintenance.maintenanceStartAt,
        .maintenanceEndAt = maintenance.maintenanceEndAt,
        .twitterUrl = maintenance.twitterUrl,
        .onClickToTitle = [screen = Ref<ApiScreen>(this)] { screen->ReturnToTitle(); }};
    co_await OpenAboveAll(ModalType::SystemMaintenance, Box(std::move(arguments)));
}

bool ApiScreen::IsTitleScene() const {
    return AppManager::Instance()->CurrentSceneType() == SceneType::TitleScene;
}

bool ApiScreen::IsHomePage() const {
    return false;
}
void ApiScreen::ReturnToTitle() {}

Task<> ApiScreen::GoHome() {
    Ref<UIManager> ui = UIManager::Instance();
    ui->modalManager->RemoveAllModalWindow();
    ui->frontModalManager->RemoveAllModalWindow();
    EndAllLoading();
    co_await SceneManager::LoadSceneAsync(SceneType::MainScene);
}

Task<> ApiScreen::GoToVersusEnemy() {
    return GoHome();
}

}  // namespace engine_core::networking
