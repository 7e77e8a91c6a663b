#include "engine_core/networking/api_handler.h"

#include "framework/api/api_request.h"

namespace engine_core::networking {

void ApiHandler::OnBeginConnect(APIRequestBase& request) {
    if (request.showsLoading && !request.isQuiet) loading[&request] = screen->HoldLoading();
}

void ApiHandler::OnFinishConnect(APIRequestBase& request, bool) {
    CloseLoading(request);
}

}  // namespace engine_core::networking
