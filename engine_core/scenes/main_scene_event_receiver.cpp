#include "engine_core/scenes/main_scene_event_receiver.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/extensions/date_time_extensions.h"
#include "engine_core/networking/app_api_request.h"
#include "engine_core/networking/endpoints/home.h"
#include "platform/objects/component_class.h"

namespace engine_core::scenes {

COMPONENT(MainSceneEventReceiver)

Task<> MainSceneEventReceiver::OpenFirstPageAsync(CancellationToken token) {
    token.ThrowIfCancelled();
    DateTime now = apps::AppTime::Now();
    int64_t ignoreUpdate = extensions::IsSameMinute(lastUpdateTime, now) ? 1 : 0;
    if (ignoreUpdate == 0) lastUpdateTime = now;
    co_await networking::HomeGetDataAPI::ConnectAsync(ignoreUpdate, token);
    co_await apps::AppManager::Instance()->InitializePushStateAsync(token);

    auto firstPage = Arguments ? Arguments->FirstPageType : pages::MainPageType::Home;
    Ref<Object> arguments = Arguments ? Arguments->FirstPageArguments : Ref<Object>();
    co_await pages::MainRootPageManager::Instance()->OpenPageAsync(firstPage, token, true, arguments);
}

}  // namespace engine_core::scenes
