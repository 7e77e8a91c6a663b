#pragma once

#include "framework/framework.h"

namespace framework {

class APIRequestBase;

// Sends one attempt of a request to a server.
class IAPIConnector : public Object {
public:
    // Returns the reply as it came. Raises an APIException if there is none, and a cancellation if the token is
    // canceled.
    virtual Task<std::string> Connect(std::string baseURL, Ref<APIRequestBase> request, CancellationToken token) = 0;
};

// Sends requests by HTTP. The address ends with the request's name.
class APIConnector final : public IAPIConnector {
public:
    Task<std::string> Connect(std::string baseURL, Ref<APIRequestBase> request, CancellationToken token) override;
};

// Creates replies without a server, after the time that a network would need.
class LocalAPIConnector : public IAPIConnector {
public:
    Task<std::string> Connect(std::string baseURL, Ref<APIRequestBase> request, CancellationToken token) override;

protected:
    virtual int32_t ConnectionVirtualMilliseconds() const = 0;
    // Creates a complete reply with its header.
    virtual std::string CreateDummyJsonData(APIRequestBase& request) = 0;
};

// Calls a connector, just once. Derived classes can do more.
class APIConnectExecutor : public Object {
public:
    virtual Task<std::string> Connect(Ref<IAPIConnector> connector, std::string baseURL, Ref<APIRequestBase> request,
                                      CancellationToken token) {
        return connector->Connect(std::move(baseURL), std::move(request), std::move(token));
    }
};

}  // namespace framework
