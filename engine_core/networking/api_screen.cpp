#include "engine_core/networking/api_screen.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/modals/system_confirmation_modal.h"
#include "engine_core/common_ui/modals/system_error_modal.h"
#include "engine_core/common_ui/modals/system_maintenance_modal.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/error_replies.h"
#include "engine_core/pages/main/main_root_page_manager.h"

namespace engine_core::networking {

using namespace common_ui;
using apps::AppManager;
using apps::UIManager;
using pages::MainPageType;
using pages::MainRootPageManager;
using scenes::SceneManager;
using scenes::SceneType;

namespace {

// The index of the pressed button.
using Pressed = std::shared_ptr<int32_t>;

Task<> Press(SystemConfirmationModal& modal, Pressed pressed, int32_t button) {
    *pressed = button;
    modal.Close();
    co_return;
}

Ref<Object> ConfirmationArguments(const ApiDialog& dialog, const Pressed& pressed) {
    SystemConfirmationModalArgs arguments{.title = dialog.title, .content = dialog.message};
    for (int32_t i = 0; i < dialog.buttons.Count(); ++i) {
        arguments.buttons.Add(
            {.text = dialog.buttons[i].text,
             .look = dialog.buttons[i].isPositive ? ConfirmationLook::Positive : ConfirmationLook::Normal,
             .onClicked = [pressed, i](SystemConfirmationModal& modal) { return Press(modal, pressed, i); }});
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
        if (window) co_await window->WaitCloseAsync(std::move(token));
    } catch (const CancelledError&) {
        window->Close();
        throw;
    }
    co_return *pressed;
}

// Also while other windows wait for the very request that has failed. None where nobody looks, as in a test.
Task<Ref<ModalWindow>> OpenAboveAll(ModalType type, Ref<Object> arguments) {
    if (!UIManager::ExistsInstance()) co_return nullptr;
    co_return co_await UIManager::Instance()->frontModalManager->OpenUrgentModalAsync(type, std::move(arguments));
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
    if (dialog.title.empty()) {
        dialog.title = localizations::LocalizationManager::Instance().ModalTitleAndMessage().ConfirmTitle();
    }
    auto pressed = std::make_shared<int32_t>(-1);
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
    Ref<MainRootPageManager> manager = MainRootPageManager::Instance();
    return manager && manager->CurrentPageObject() && manager->CurrentPageType() == MainPageType::Home;
}

void ApiScreen::ReturnToTitle() {
    AppManager::ReturnToTitle();
}

Task<> ApiScreen::GoHome() {
    Ref<UIManager> ui = UIManager::Instance();
    ui->modalManager->RemoveAllModalWindow();
    ui->frontModalManager->RemoveAllModalWindow();
    ui->ResetTouchGuardAndLoading();

    Ref<MainRootPageManager> manager = MainRootPageManager::Instance();
    if (!manager || AppManager::Instance()->CurrentSceneType() != SceneType::MainScene) {
        co_await SceneManager::LoadSceneAsync(SceneType::MainScene);
        co_return;
    }
    // The page that is opening may be the one whose request has failed.
    CancellationToken token = manager->DestroyToken();
    co_await WaitWhile([manager] { return manager->IsOpenState(); }, token);
    co_await manager->OpenPageAsync(MainPageType::Home, token);
}

// The pages of matches are reached from there.
Task<> ApiScreen::GoToVersusEnemy() {
    return GoHome();
}

}  // namespace engine_core::networking
