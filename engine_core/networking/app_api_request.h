#pragma once

#include "engine_core/networking/app_api_records.h"
#include "framework/api/api_request.h"

namespace engine_core::networking {

class Endpoint;

// Updates the clock and the player's data with the part that all replies have in common.
void ApplyCommonPart(const RootResponseData& header, const AppAPIResponseBase& response);

// A request to an endpoint. All endpoints use this same class, because separate ones would take long to compile.
class AppAPIRequestBase : public APIRequestBase {
public:
    // The post is a record of the endpoint's type.
    AppAPIRequestBase(const Endpoint& endpoint, const void* post);

    // Sends the request. Returns when the reply has been applied. If the endpoint needs a one-time token, that is
    // requested first.
    Task<> Connect(CancellationToken token);

    std::string PostJson() const final { return postJson; }
    // The reply, a record of the endpoint's type. Before it arrives, this has default values.
    void* ResponseRecord() const { return response.get(); }

private:
    void ReadResponse(std::string_view json) final;
    void OnAPIReceived() final;

    const Endpoint& endpoint;
    std::string postJson;
    std::unique_ptr<void, void (*)(void*)> response;
};

// A request with the types of its endpoint, for requests that are sent together.
template <class Endpoint>
class AppAPIRequest final : public AppAPIRequestBase {
public:
    explicit AppAPIRequest(const typename Endpoint::Post& post = {}) : AppAPIRequestBase(Endpoint::entry, &post) {}

    typename Endpoint::Response& GetResponseData() {
        return *static_cast<typename Endpoint::Response*>(ResponseRecord());
    }
};

template <class Endpoint>
struct EndpointAPI {
    using Post = typename Endpoint::Post;
    using Response = typename Endpoint::Response;

    static Task<Response> ConnectAsync(Post post, CancellationToken token);
    // Sends the request without a loading sign or a window. The caller has to handle failures, which are thrown as an
    // `APIException`.
    static Task<Response> ConnectQuietlyAsync(Post post, CancellationToken token);
    // Calls one of the two functions above, as `isQuiet` says.
    static Task<Response> ConnectAsync(Post post, bool isQuiet, CancellationToken token);
};

}  // namespace engine_core::networking
