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

SystemConfirmationModalArgs QuestionOf(const ApiDialog& dialog) {
    SystemConfirmationModalArgs question{.title = dialog.title, .content = dialog.message};
    for (const ApiDialog::Button& button : dialog.buttons) {
        question.buttons.Add(
            {.text = button.text, .look = button.isPositive ? ConfirmationLook::Positive : ConfirmationLook::Normal});
    }
    return question;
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
    // Where nobody looks, as in a test, nobody answers.
    if (!UIManager::ExistsInstance()) co_return []() static -> Task<int32_t> { co_return -1; }();
    // Also while other windows wait for the very request that has failed.
    ModalManagerBase& windows = *UIManager::Instance()->frontModalManager;
    Ref<ModalWindow> window;
    if (dialog.kind == ApiDialog::Kind::Error) {
        SystemErrorModalArgs error{
            .titleText = dialog.title, .errorText = dialog.message, .buttonText = dialog.buttons.First().text};
        window = co_await windows.OpenUrgentModalAsync(ModalType::SystemError, Box(std::move(error)));
    } else {
        window = co_await OpenConfirmation(windows, QuestionOf(dialog), true);
    }
    co_return WaitForAnswer(std::move(window), std::move(token));
}

Task<> ApiScreen::OpenMaintenance(MaintenanceAPIResponse maintenance) {
    SystemMaintenanceModalArgs arguments{
        .message = maintenance.errorMessage,
        .maintenanceStartAt = maintenance.maintenanceStartAt,
        .maintenanceEndAt = maintenance.maintenanceEndAt,
        .twitterUrl = maintenance.twitterUrl,
        .onClickToTitle = [screen = Ref<ApiScreen>(this)] { screen->ReturnToTitle(); }};
    if (!UIManager::ExistsInstance()) co_return;
    co_await UIManager::Instance()->frontModalManager->OpenUrgentModalAsync(ModalType::SystemMaintenance,
                                                                            Box(std::move(arguments)));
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
