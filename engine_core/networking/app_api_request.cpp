#include "engine_core/networking/app_api_request.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/networking/endpoints/user.h"
#include "framework/api/api_manager.h"

namespace engine_core::networking {

void ApplyCommonPart(const RootResponseData& header, const AppAPIResponseBase& response) {
    apps::AppTime::SyncTime(header.dateTime);
    common_data::UserDataManager::Instance().UserData().UpdateFromEveryReply(response);
}

AppAPIRequestBase::AppAPIRequestBase(const Endpoint& endpoint)
    : APIRequestBase(endpoint.path, endpoint.post.info(), endpoint.response.info()), endpoint(endpoint) {}

Task<> AppAPIRequestBase::Connect(CancellationToken token) {
    if (endpoint.isOnce) oneTimeToken = (co_await UserGenerateOneTimeTokenAPI::ConnectAsync({}, token)).oneTimeToken;
    co_await APIManager::Instance().Connect(this, token);
    token.ThrowIfCancelled();
}

void* AppAPIRequestBase::NewResponseRecord() {
    endpoint.response.reset(&Response());
    return &Response();
}

void AppAPIRequestBase::OnAPIReceived() {
    ApplyCommonPart(RootResponse(), Response());
    ReplyHook::TellAll(endpoint, &Response());
}

}  // namespace engine_core::networking
