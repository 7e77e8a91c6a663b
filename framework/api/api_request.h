#pragma once

#include "framework/api/root_data.h"
#include "platform/net/http.h"

namespace framework {

// One call of the server, with its post and its reply. It lives through all attempts of the call.
class APIRequestBase : public Object {
public:
    const std::string& ApiName() const { return apiName; }

    // A quiet request shows no loading sign and no window, and isn't repeated after a failure. Only use it for requests
    // that change nothing, because it may be sent twice.
    bool isQuiet = false;
    // Off for requests in the background that are as urgent as all others.
    bool showsLoading = true;

    // The token by which the server notices repeated calls that it must not apply twice. All attempts of a call share
    // it.
    std::string oneTimeToken;

    // The manager sets these before each attempt.
    int32_t timeoutSecond = 30;
    bool isEncrypt = false;
    std::string encryptKey;
    HttpHeaders headers;
    RootPostData rootPostData;

    int32_t RetryCount() const { return retryCount; }
    void Retry() { ++retryCount; }

    // The whole body for the next attempt, encrypted if necessary.
    std::string CreateRawPostData() const;
    // The endpoint's own part of the body.
    virtual std::string PostJson() const = 0;

    // The common part of the last reply.
    const RootResponseData& RootResponse() const { return rootResponse; }
    // The text that came in place of the endpoint's record, with a code that isn't a success.
    const std::string& ErrorJson() const { return errorJson; }

    void SetRootResponse(RootResponseData response) { rootResponse = std::move(response); }
    void SetErrorJson(std::string json) { errorJson = std::move(json); }
    // Reads a successful reply and applies it to the client's data, before the caller hears of it.
    void OnReceivedData(std::string_view json);

protected:
    explicit APIRequestBase(std::string_view apiName) : apiName(apiName) {}

    // Reads the reply. Members that it doesn't contain get their defaults, also after an earlier reply.
    virtual void ReadResponse(std::string_view json) = 0;
    virtual void OnAPIReceived() {}

private:
    std::string apiName;
    int32_t retryCount = 0;
    RootResponseData rootResponse;
    std::string errorJson;
};

}  // namespace framework
