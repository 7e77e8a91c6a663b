#pragma once

#include "framework/framework.h"

namespace framework {

class APIRequestBase;

// The way to a server, for one attempt of a request.
class IAPIConnector : public Object {
public:
    // The reply as it came. Ends with an APIException if there is none, and with a cancellation for the given token.
    virtual Task<std::string> Connect(std::string baseURL, Ref<APIRequestBase> request, CancellationToken token) = 0;
};

// By HTTP. The request's name is the end of the address.
class APIConnector final : public IAPIConnector {
public:
    Task<std::string> Connect(std::string baseURL, Ref<APIRequestBase> request, CancellationToken token) override;
};

// Replies made up on the spot, after the time that a network would take.
class LocalAPIConnector : public IAPIConnector {
public:
    Task<std::string> Connect(std::string baseURL, Ref<APIRequestBase> request, CancellationToken token) override;

protected:
    virtual int32_t ConnectionVirtualMilliseconds() const = 0;
    // A whole reply, with its header.
    virtual std::string CreateDummyJsonData(APIRequestBase& request) = 0;
};

// How a connector is driven: here, just once.
class APIConnectExecutor : public Object {
public:
    virtual Task<std::string> Connect(Ref<IAPIConnector> connector, std::string baseURL, Ref<APIRequestBase> request,
                                      CancellationToken token) {
        return connector->Connect(std::move(baseURL), std::move(request), std::move(token));
    }
};

}  // namespace framework
