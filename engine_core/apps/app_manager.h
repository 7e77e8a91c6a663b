#pragma once

#include "engine_core/pages/i_root_page_manager.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/services/push_notification_set_up.h"
#include "framework/core/singleton_component_base.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::apps {

// The root of the game. It starts the game up, lives as long as the game runs, and knows the present scene and its
// pages.
class AppManager : public SingletonComponentBase<AppManager> {
public:
    AppManager() { dontDestroy = true; }

    // Opens the first scene and goes from there to the title.
    static void Launch();
    // Whether everything that the title needs has been loaded.
    bool IsInitialized() const { return isInitialized; }
    // How long the program took until this object began to start the game.
    double SecondsUntilStart() const { return secondsUntilStart; }

    // Closes all windows and starts again at the title. Does nothing if the game is on its way there already.
    static void ReturnToTitle();
    bool IsProcessingReturnToTitle() const { return returns.AreAny(); }

    // The scene that was loaded last.
    scenes::SceneType CurrentSceneType() const { return currentSceneType; }
    void SetCurrentSceneType(scenes::SceneType sceneType) { currentSceneType = sceneType; }
    // The root manager of the present scene's pages; null without one.
    Ref<pages::IRootPageManager> CurrentIRootPageManager() const { return currentIRootPageManager.Get(); }
    void SetCurrentIRootPageManager(const Ref<pages::IRootPageManager>& manager) { currentIRootPageManager = manager; }

    // Whether the player is logged in.
    static bool IsLogin();
    // If a new day has begun on the server since the last check, loads the player's data again.
    Task<> CheckDateCrossAsync(CancellationToken token = {});
    // Deletes everything that this device stores about the player. The id of the installation stays.
    static void DeleteUserAccount();
    // Replaces the account by one from another device. The new one is stored before anything of the old one is deleted.
    static void ReplaceUserAccount(const std::string& appToken);

    // Registers this device for push messages. It gets them from each login on, until the account leaves the device.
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
    double secondsUntilStart = 0;
};

}  // namespace engine_core::apps
