#include "engine_core/scenes/scene_event_receiver_base.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/sounds/sound_manager_base.h"
#include "framework/ui/page.h"

namespace engine_core::scenes {

using addressables::AssetLoaderType;
using addressables::TessaroAddressableManager;

Task<OrnSceneResult> SceneEventReceiverBase::OnLeaveScene() {
    CancellationToken token = apps::AppManager::Instance()->DestroyToken();
    if (auto pages = apps::AppManager::Instance()->CurrentIRootPageManager()) {
        if (co_await pages->ClosePageAsync(token) == PageResult::Cancel) co_return OrnSceneResult::Cancel;
    }
    Ref<apps::UIManager> ui = apps::UIManager::Instance();
    co_await ui->OpenScreenTransitionUIAsync(true);
    if (ui->modalManager) ui->modalManager->RemoveAllModalWindow();
    co_await TessaroAddressableManager::Instance().ReleaseAsync(AssetLoaderType::Default, token);
    for (const auto& manager : World::FindAll<sounds::SoundManagerBase>(true)) manager->ReleaseSheets();
    co_return OrnSceneResult::Success;
}

void SceneEventReceiverBase::OnStayInScene() {
    Detach(apps::UIManager::Instance()->CloseScreenTransitionUIAsync(false));
}

Task<OrnSceneResult> SceneEventReceiverBase::OnLoadedScene(Ref<Object>) {
    apps::AppManager::Instance()->SetCurrentSceneType(SceneType());
    OnSceneLoaded();
    co_return OrnSceneResult::Success;
}

}  // namespace engine_core::scenes
