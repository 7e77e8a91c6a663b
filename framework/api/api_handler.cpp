/*
 * Passes request events to a sorted list of handlers, and supplies the default treatment of
 * failures. The order of the list decides who is told first. The default error handler raises an
 * APIException for a bad code and asks for no retry.
 */
#include "framework/api/api_handler.h"

#include "framework/api/api_exception.h"
#include "framework/api/api_request.h"

namespace framework {

void APIHandlerContainer::SetHandler(const Ref<DefaultAPIHandler>& handler) {
    if (!handler) return;
    handlers.clear();
    AddHandler(handler);
}

void APIHandlerContainer::AddHandler(const Ref<DefaultAPIHandler>& handler) {
    if (!handler) return;
    const DefaultAPIHandler& added = *handler;
    // typeid compares the real classes of the objects, so a derived handler can stand beside one
    // of its base class.
    auto* same = handlers.Find([&](const Ref<DefaultAPIHandler>& handler) {
        const DefaultAPIHandler& other = *handler;
        return typeid(other) == typeid(added);
    });
    if (same) {
        *same = handler;
    } else {
        handlers.Add(handler);
    }
    // Needed after a replacement too, since the new object may return another priority.
    handlers.Sort([](const auto& a, const auto& b) { return a->Priority() > b->Priority(); });
}

void APIHandlerContainer::CallOnAddRequestEvent(APIRequestBase& request) const {
    for (const auto& handler : handlers) handler->OnAddRequest(request);
}

void APIHandlerContainer::CallOnBeginConnectEvent(APIRequestBase& request) const {
    for (const auto& handler : handlers) handler->OnBeginConnect(request);
}

void APIHandlerContainer::CallOnFinishConnectEvent(APIRequestBase& request, bool isError) const {
    for (const auto& handler : handlers) handler->OnFinishConnect(request, isError);
}

void DefaultAPIErrorHandler::CheckResponseCode(const Ref<APIRequestBase>& request, const ErrorAPIResponse&,
                                               int64_t code) {
    // The code travels as errorParam. If an override returns instead of throwing, the reply is
    // applied like a successful one.
    throw APIException(APIResultCode::APIError, code, request,
                       "API error : OrnFramework.Engine.API.DefaultAPIErrorHandler");
}

// True ends the call with its failure. An override that returns false without a RetryAPI ends it
// as canceled.
Task<bool> DefaultAPIErrorHandler::OnTimeOutError(APIException) {
    co_return true;
}
Task<bool> DefaultAPIErrorHandler::OnNoneConnectNetworkError(APIException) {
    co_return true;
}
Task<bool> DefaultAPIErrorHandler::OnAPIError(APIException) {
    co_return true;
}
Task<bool> DefaultAPIErrorHandler::OnSystemError(std::exception_ptr) {
    co_return true;
}

}  // namespace framework
