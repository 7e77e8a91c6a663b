#include "engine_core/networking/app_api_request.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/navigation/news.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/networking/prepared_replies.h"
#include "framework/api/api_manager.h"
#include "platform/data/read_limit.h"

namespace engine_core::networking {

void ApplyCommonPart(const RootResponseData& header, const AppAPIResponseBase& response) {
    apps::AppTime::SyncTime(header.dateTime);
    User().UpdateFromEveryReply(response);
}

AppAPIRequestBase::AppAPIRequestBase(const Endpoint& endpoint, const void* post)
    : APIRequestBase(endpoint.path),
      endpoint(endpoint),
      postJson(endpoint.post.Write(post)),
      response(endpoint.response.make()) {
    showsLoading = endpoint.path != "guild-battle-flag-defense/fetchFieldData";
}

Task<> AppAPIRequestBase::Connect(CancellationToken token) {
    if (Optional<JsonText> prepared = PreparedReplies::Next(endpoint.path)) {
        co_await NextFrame(token);
        co_return ReadResponse(prepared->text);
    }
    if (endpoint.isOnce && isQuiet) throw InvalidOperationError(ApiName() + " does more than to read");
    if (endpoint.isOnce) oneTimeToken = (co_await UserGenerateOneTimeTokenAPI::ConnectAsync({}, token)).oneTimeToken;
    co_await APIManager::Instance().Connect(this, token);
    token.ThrowIfCancelled();
}

void AppAPIRequestBase::ReadResponse(std::string_view json) {
    ReadLimit limit;
    response = endpoint.response.Read(json, endpoint.path);
}

void AppAPIRequestBase::OnAPIReceived() {
    // Every reply begins with the common part.
    ApplyCommonPart(RootResponse(), *static_cast<const AppAPIResponseBase*>(ResponseRecord()));
    ReplyHook::TellAll(endpoint, ResponseRecord());
    News::Refresh();
}

}  // namespace engine_core::networking
