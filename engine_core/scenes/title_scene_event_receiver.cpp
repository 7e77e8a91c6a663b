#include "engine_core/scenes/title_scene_event_receiver.h"

#include "engine_core/apps/app_error_handler.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/pages/title/title_login_page.h"
#include "platform/objects/component_class.h"

namespace engine_core::scenes {

COMPONENT(TitleSceneEventReceiver)

void TitleSceneEventReceiver::OnSceneLoaded() {
    bool isWhenAppLaunch = Arguments() && Arguments()->isWhenAppLaunch;
    if (isWhenAppLaunch) apps::UIManager::Instance()->ResetTouchGuardAndLoading();
    apps::AppErrorHandler::Hook();
    pages::TitleRootPageManager::Instance()->OpenPage(To<pages::TitlePageType::Login>({isWhenAppLaunch}),
                                                      {.mayBeShownAlready = true});
}

}  // namespace engine_core::scenes
