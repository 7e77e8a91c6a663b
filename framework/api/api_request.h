#pragma once

#include "framework/api/root_data.h"
#include "platform/net/http.h"

namespace framework {

// One call of the server, with what is posted and what came back. It lives through all attempts of the call.
class APIRequestBase : public Object {
public:
    const std::string& ApiName() const { return apiName; }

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
    virtual std::string PostJson() const;

    // Of the last reply.
    const RootResponseData& RootResponse() const { return rootResponse; }
    // What came in place of the endpoint's record with a code that is no success.
    const std::string& ErrorJson() const { return errorJson; }

    void SetRootResponse(RootResponseData response) { rootResponse = std::move(response); }
    void SetErrorJson(std::string json) { errorJson = std::move(json); }
    // Reads a successful reply and applies it to the client's data, before the caller hears of it.
    void OnReceivedData(std::string_view json);

protected:
    APIRequestBase(std::string_view apiName, const RecordInfo& postType, const RecordInfo& responseType)
        : apiName(apiName), postType(postType), responseType(responseType) {}

    virtual const void* PostRecord() const = 0;
    // A new one for each reply.
    virtual void* NewResponseRecord() = 0;
    virtual void OnAPIReceived() {}

private:
    std::string apiName;
    const RecordInfo& postType;
    const RecordInfo& responseType;
    int32_t retryCount = 0;
    RootResponseData rootResponse;
    std::string errorJson;
};

// A call whose records are known.
template <class PostType, class ResponseType>
class JsonAPIRequest : public APIRequestBase {
public:
    explicit JsonAPIRequest(std::string_view apiName)
        : APIRequestBase(apiName, RecordOf<PostType>(), RecordOf<ResponseType>()) {}

    void SetPostData(PostType data) { postData = std::move(data); }
    const PostType& GetPostData() const { return postData; }
    // Its defaults before the reply.
    ResponseType& GetResponseData() { return responseData; }

protected:
    const void* PostRecord() const override { return &postData; }
    void* NewResponseRecord() override { return &(responseData = ResponseType()); }

private:
    PostType postData;
    ResponseType responseData;
};

}  // namespace framework
