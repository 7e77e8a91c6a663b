#include "engine_core/scenes/main_scene_event_receiver.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/pages/login_bonus/login_bonus_page.h"
#include "engine_core/services/adjust_manager.h"
#include "framework/api/api_exception.h"
#include "platform/objects/component_class.h"

namespace engine_core::scenes {

COMPONENT(MainSceneEventReceiver)

Task<> MainSceneEventReceiver::OpenFirstPageAsync(CancellationToken token) {
    pages::LoginBonusPageArgs stamps;
    try {
        auto home =
            co_await networking::HomeGetDataAPI::ConnectAsync({.ignoreUpdate = User().NewsData().IsHomeFresh()}, token);
        stamps.stamps = home.loginStampReceiveResultList;
        // Only the first reply after the player has joined says so.
        if (home.isGuildFirstJoin) services::AdjustManager::Instance().TrackEventWhenJoinedGuild();
    } catch (const APIException&) {
        // The player has been told why it failed. He returns to the title, since this scene has no page.
        if (!token.IsCancelled()) apps::AppManager::ReturnToTitle();
        throw;
    }
    // In the tutorial the player isn't asked yet. It explains the messages first.
    if (!common_data::IsInTutorial()) {
        co_await apps::AppManager::Instance()->InitializePushStateAsync(token);
    }

    Ref<pages::MainRootPageManager> manager = pages::MainRootPageManager::Instance();
    // The rewards for coming back are shown first, and the player can't return to them.
    if (!stamps.stamps.IsEmpty()) {
        co_await manager->OpenPageAsync<MainPageType::LoginBonus>(std::move(stamps), {.isAddedToStack = false}, token);
        co_return;
    }
    auto firstPage = Arguments() ? Arguments()->firstPage : MainPageType::Home;
    // The way back from all other pages leads home. If a page can't be opened, the home page is shown, too.
    if (firstPage.Page() != MainPageType::Home) {
        manager->AddPageStack(MainPageType::Home);
        if (co_await TryOpen(firstPage, token)) co_return;
    }
    co_await manager->OpenPageAsync(MainPageType::Home, token);
}

Task<bool> MainSceneEventReceiver::TryOpen(Destination<MainPageType> page, CancellationToken token) {
    try {
        co_return co_await pages::MainRootPageManager::Instance()->OpenPageAsync(page, token) == PageResult::Success;
    } catch (const APIException&) {
        // The player has been told why it failed.
    } catch (const CancelledError&) {
    }
    token.ThrowIfCancelled();
    co_return false;
}

}  // namespace engine_core::scenes
