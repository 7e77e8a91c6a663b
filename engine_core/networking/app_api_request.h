#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "framework/api/api_manager.h"

namespace engine_core::networking {

// Sets the clock and the player's data from what every reply carries.
void ApplyCommonPart(const RootResponseData& header, const AppAPIResponseBase& response);

// A new one of the server.
Task<std::string> GenerateOneTimeToken(CancellationToken token);

// What the calls below send.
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
        return Send(std::move(postData), {}, std::move(token));
    }

    // For what takes something from the player: the server applies it once, however often it has to be sent.
    static Task<Response> ConnectOnceAsync(Post postData, CancellationToken token) {
        std::string oneTimeToken = co_await GenerateOneTimeToken(token);
        co_return co_await Send(std::move(postData), std::move(oneTimeToken), std::move(token));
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

private:
    static Task<Response> Send(Post postData, std::string oneTimeToken, CancellationToken token) {
        token.ThrowIfCancelled();
        auto request = New<AppAPIRequest<Endpoint>>();
        request->SetPostData(std::move(postData));
        request->oneTimeToken = std::move(oneTimeToken);
        co_await APIManager::Instance().Connect(request, token);
        token.ThrowIfCancelled();
        co_return std::move(request->GetResponseData());
    }
};

}  // namespace engine_core::networking
