#pragma once

#include "engine_core/pages/i_root_page_manager.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/services/push_notification_set_up.h"
#include "framework/core/singleton_component_base.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::apps {

// The root of the game: it brings the game up, stays as long as the game runs, and knows which scene and which pages
// the player is in.
class AppManager : public SingletonComponentBase<AppManager> {
public:
    AppManager() { dontDestroy = true; }

    // Opens the first scene and goes from there to the title.
    static void Launch();
    // False until everything is there that the title needs.
    bool IsInitialized() const { return isInitialized; }

    // Takes all windows away and begins anew at the title. Ignored on the way there.
    static void ReturnToTitle();
    bool IsProcessingReturnToTitle() const { return returns.AreAny(); }

    // The scene that was loaded last.
    scenes::SceneType CurrentSceneType() const { return currentSceneType; }
    void SetCurrentSceneType(scenes::SceneType sceneType) { currentSceneType = sceneType; }
    // The root manager of the present scene's pages; null without one.
    Ref<pages::IRootPageManager> CurrentIRootPageManager() const { return currentIRootPageManager.Get(); }
    void SetCurrentIRootPageManager(const Ref<pages::IRootPageManager>& manager) { currentIRootPageManager = manager; }

    // The server knows who plays.
    static bool IsLogin();
    // Fetches the player's data again if a day has begun on the server since it was last asked.
    Task<> CheckDateCrossAsync(CancellationToken token = {});
    // Everything that the device knows of the player. The installation stays the same one.
    static void DeleteUserAccount();
    // Replaces the account by one from another device. The new one is stored before anything of the old one is deleted.
    static void ReplaceUserAccount(const std::string& appToken);

    // Messages that the server pushes reach this device: after each login, and until the account leaves it.
    Task<> InitializePushStateAsync(CancellationToken token = {}) {
        return pushNotificationSetUp->InitializePushStateAsync(std::move(token));
    }
    void UnregisterPushMessages() { pushNotificationSetUp->UnregisterFirebaseMessageCallback(); }

    // Passes the back key to the topmost window, or to the innermost page.
    void OnClickAndroidBackKey();

    // Whether several fingers can touch at the same time.
    static bool MultiTouchEnabled();
    static void SetMultiTouchEnabled(bool isEnabled);

protected:
    void OnCreated() override;

private:
    // Deletes everything about the player on this device except for the account itself.
    static void ForgetPlayer();
    Task<> InitializeAsync(CancellationToken token);
    Task<> ReturnToTitleAsync(CancellationToken token);

    Ref<services::PushNotificationSetUp> pushNotificationSetUp = New<services::PushNotificationSetUp>();
    scenes::SceneType currentSceneType = scenes::SceneType::TitleScene;
    Link<pages::IRootPageManager> currentIRootPageManager;
    Holds returns;
    bool isInitialized = false;
};

}  // namespace engine_core::apps
