#include "engine_core/networking/api_screen.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/networking/error_replies.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/scenes/main_scene_event_receiver.h"

namespace engine_core::networking {

using namespace common_ui;
using apps::AppManager;
using apps::UIManager;
using pages::MainRootPageManager;
using scenes::SceneManager;
using scenes::SceneType;

namespace {

// The place for windows about errors. They have to open even if other windows are waiting for the failed request.
constexpr WindowPlace Urgent{.stack = WindowStack::Urgent};

Task<> GoToPage(MainPageType page) {
    Ref<UIManager> ui = UIManager::Instance();
    ui->modalManager->RemoveAllModalWindow();
    ui->frontModalManager->RemoveAllModalWindow();
    ui->ResetTouchGuardAndLoading();

    Ref<MainRootPageManager> manager = MainRootPageManager::Instance();
    if (!manager || AppManager::Instance()->CurrentSceneType() != SceneType::MainScene) {
        co_await SceneManager::LoadSceneAsync(SceneType::MainScene, New<scenes::MainSceneArgs>(page));
        co_return;
    }
    // The token is the manager's. That of the page could be canceled here, since its own request may have failed while
    // it was opening.
    CancellationToken token = manager->DestroyToken();
    co_await WaitWhile([manager] { return manager->IsOpenState(); }, token);
    co_await manager->OpenPageAsync(page, token);
}

}  // namespace

ScopedHold ApiScreen::HoldLoading() {
    return UIManager::ExistsInstance() ? UIManager::Instance()->OpenSmallLoadingUI() : ScopedHold();
}

void ApiScreen::EndAllLoading() {
    if (UIManager::ExistsInstance()) UIManager::Instance()->ResetTouchGuardAndLoading();
}

// Without a screen, as in tests, there is no answer.
Task<ApiScreen::Answer> ApiScreen::Ask(SystemConfirmationModalArgs question, CancellationToken token) {
    if (!UIManager::ExistsInstance()) co_return []() static -> Answer { co_return {}; }();
    Ref<ModalWindow> window = co_await OpenWindow<SystemConfirmationModal>(std::move(question), Urgent);
    co_return WaitForAnswer<SystemConfirmationModal>(std::move(window), std::move(token));
}

Task<Task<bool>> ApiScreen::OpenError(SystemErrorModalArgs error) {
    if (!UIManager::ExistsInstance()) co_return []() static -> Task<bool> { co_return false; }();
    co_return WaitForAnswer<SystemErrorModal>(co_await OpenWindow<SystemErrorModal>(std::move(error), Urgent), {});
}

Task<> ApiScreen::OpenMaintenance(MaintenanceAPIResponse maintenance) {
    if (!UIManager::ExistsInstance()) co_return;
    co_await OpenWindow<SystemMaintenanceModal>(
        {.message = maintenance.errorMessage,
         .maintenanceStartAt = maintenance.maintenanceStartAt,
         .maintenanceEndAt = maintenance.maintenanceEndAt,
         .twitterUrl = maintenance.twitterUrl,
         .onClickToTitle = [screen = Ref<ApiScreen>(this)] { screen->ReturnToTitle(); }},
        Urgent);
}

bool ApiScreen::IsTitleScene() const {
    return AppManager::Instance()->CurrentSceneType() == SceneType::TitleScene;
}

bool ApiScreen::IsLeaving() const {
    return AppManager::ExistsInstance() && AppManager::Instance()->IsProcessingReturnToTitle() && !IsTitleScene();
}

bool ApiScreen::IsHomePage() const {
    Ref<MainRootPageManager> manager = MainRootPageManager::Instance();
    return manager && manager->CurrentPageObject() && manager->CurrentPageType() == MainPageType::Home;
}

void ApiScreen::ReturnToTitle() {
    AppManager::ReturnToTitle();
}

Task<> ApiScreen::GoHome() {
    // The home page doesn't exist yet in the tutorial. The game returns to the title, and the next login repeats the
    // tutorial's step.
    if (common_data::IsInTutorial()) {
        ReturnToTitle();
        co_return;
    }
    co_await GoToPage(MainPageType::Home);
}

Task<> ApiScreen::GoToVersusEnemy() {
    return GoToPage(MainPageType::VersusEnemy);
}

}  // namespace engine_core::networking
