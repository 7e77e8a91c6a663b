#pragma once

#include "framework/api/root_data.h"
#include "platform/net/http.h"

namespace framework {

// One call of the server, with what is posted and what came back. It lives through all attempts of the call.
class APIRequestBase : public Object {
public:
    const std::string& ApiName() const { return apiName; }

    // Nobody notices it: no sign of loading, no second try, no window. For what merely reads, as it may be sent again.
    bool isQuiet = false;

    // For what must not be applied twice; attempts of the same call share it.
    std::string oneTimeToken;

    // The manager sets these before each attempt.
    int32_t timeoutSecond = 30;
    bool isEncrypt = false;
    std::string encryptKey;
    HttpHeaders headers;
    RootPostData rootPostData;

    int32_t RetryCount() const { return retryCount; }
    void Retry() { ++retryCount; }

    // The body of the next attempt, encrypted or not.
    std::string CreateRawPostData() const;
    // The endpoint's own part of it.
    virtual std::string PostJson() const = 0;

    // Of the last reply.
    const RootResponseData& RootResponse() const { return rootResponse; }
    // The text that came in place of the endpoint's record with a code that is no success.
    const std::string& ErrorJson() const { return errorJson; }

    void SetRootResponse(RootResponseData response) { rootResponse = std::move(response); }
    void SetErrorJson(std::string json) { errorJson = std::move(json); }
    // Reads a successful reply and applies it to the client's data, before the caller hears of it.
    void OnReceivedData(std::string_view json);

protected:
    explicit APIRequestBase(std::string_view apiName) : apiName(apiName) {}

    // Members that the reply doesn't name have their defaults, also after an earlier reply.
    virtual void ReadResponse(std::string_view json) = 0;
    virtual void OnAPIReceived() {}

private:
    std::string apiName;
    int32_t retryCount = 0;
    RootResponseData rootResponse;
    std::string errorJson;
};

}  // namespace framework
