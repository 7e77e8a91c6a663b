#pragma once

#include "engine_core/networking/app_api_records.h"
#include "framework/api/api_request.h"

namespace engine_core::networking {

class Endpoint;

// Sets the clock and the player's data from what every reply carries.
void ApplyCommonPart(const RootResponseData& header, const AppAPIResponseBase& response);

// What all calls of the game's endpoints share.
class AppAPIRequestBase : public APIRequestBase {
public:
    // Ends when the reply has been applied. Behind a new one-time token if the endpoint asks for one.
    Task<> Connect(CancellationToken token);

protected:
    explicit AppAPIRequestBase(const Endpoint& endpoint);

private:
    virtual AppAPIResponseBase& Response() = 0;
    void* NewResponseRecord() final;
    void OnAPIReceived() final;

    const Endpoint& endpoint;
};

// One call, with its records.
template <class Endpoint>
class AppAPIRequest final : public AppAPIRequestBase {
public:
    AppAPIRequest() : AppAPIRequestBase(Endpoint::entry) {}

    void SetPostData(typename Endpoint::Post data) { postData = std::move(data); }
    // Its defaults before the reply.
    typename Endpoint::Response& GetResponseData() { return responseData; }

private:
    const void* PostRecord() const override { return &postData; }
    AppAPIResponseBase& Response() override { return responseData; }

    typename Endpoint::Post postData;
    typename Endpoint::Response responseData;
};

template <class Endpoint>
struct EndpointAPI {
    using Post = typename Endpoint::Post;
    using Response = typename Endpoint::Response;

    static Task<Response> ConnectAsync(Post post, CancellationToken token) {
        auto request = New<AppAPIRequest<Endpoint>>();
        request->SetPostData(std::move(post));
        co_await request->Connect(std::move(token));
        co_return std::move(request->GetResponseData());
    }
};

}  // namespace engine_core::networking
