#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "framework/api/api_manager.h"

namespace engine_core::networking {

// Sets the clock and the player's data from what every reply carries.
void ApplyCommonPart(const RootResponseData& header, const AppAPIResponseBase& response);

// A request to an endpoint, for whoever wants more than `ConnectAsync` does: a one-time token, say.
template <class Endpoint>
class AppAPIRequest final : public JsonAPIRequest<typename Endpoint::Post, typename Endpoint::Response> {
public:
    AppAPIRequest()
        : JsonAPIRequest<typename Endpoint::Post, typename Endpoint::Response>(
              Endpoint::entry.path, Endpoint::entry.post.info(), Endpoint::entry.response.info()) {}

private:
    void OnAPIReceived() override {
        ApplyCommonPart(this->RootResponse(), this->GetResponseData());
        if (Endpoint::onReply) Endpoint::onReply(this->GetResponseData());
    }
};

// Calls an endpoint: the reply has been applied to the client's data when the task ends.
//
//     UserLoginAPIResponse response = co_await UserLoginAPI::ConnectAsync(appToken, token);
template <class Endpoint>
struct EndpointAPI {
    using Post = typename Endpoint::Post;
    using Response = typename Endpoint::Response;

    static Task<Response> ConnectAsync(Post postData, CancellationToken token) {
        token.ThrowIfCancelled();
        auto request = New<AppAPIRequest<Endpoint>>();
        request->SetPostData(std::move(postData));
        co_await APIManager::Instance().Connect(request, token);
        token.ThrowIfCancelled();
        co_return std::move(request->GetResponseData());
    }

    // The post's own fields in their order, and then the token.
    template <class... Arguments>
    static Task<Response> ConnectAsync(Arguments&&... fieldsAndToken) {
        auto all = std::forward_as_tuple(std::forward<Arguments>(fieldsAndToken)...);
        return [&]<size_t... index>(std::index_sequence<index...>) {
            static_assert(
                decltype(platform::detail::OwnMembers<Post, AppAPIPostBase>(std::get<index>(all)...))::areComplete,
                "One argument for each field of the post, and then the token");
            return ConnectAsync(Post{{}, std::get<index>(std::move(all))...},
                                CancellationToken(std::get<sizeof...(index)>(std::move(all))));
        }(std::make_index_sequence<sizeof...(Arguments) - 1>());
    }
};

}  // namespace engine_core::networking
