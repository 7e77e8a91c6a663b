#include "engine_core/networking/api_handler.h"

#include "framework/api/api_manager.h"

namespace engine_core::networking {

void ApiHandler::OnBeginConnect(APIRequestBase& request) {
    if (!APIManager::IsNoLoadingUIApi(request)) loading[&request] = screen->HoldLoading();
}

void ApiHandler::OnFinishConnect(APIRequestBase& request, bool) {
    CloseLoading(request);
}

}  // namespace engine_core::networking
