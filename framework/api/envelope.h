#pragma once

#include "framework/framework.h"
#include "platform/data/json_text.h"

// What goes over the wire around the records of an endpoint. Client and server both use these.
namespace framework {

// The common part of every request.
struct RootPostData {
    int32_t reqCount = 0;  // 1 for the first attempt
    bool isRetry = false;
    std::string lang;
    std::string sessionId;
    std::string loginId;
    int32_t osType = 0;
    std::string appVer;
    int64_t assetVer = 0;
    int64_t masterVer = 0;
    std::string oneTimeToken;
};
RECORD(RootPostData, reqCount, isRetry, lang, sessionId, loginId, osType, appVer, assetVer, masterVer, oneTimeToken)

// A request's body, unless it is encrypted.
struct PostEnvelope : RootPostData {
    JsonText param;
};
RECORD_DERIVED(PostEnvelope, RootPostData, param)

// The common part of every reply. It is never encrypted.
struct RootResponseData {
    int64_t code = 0;
    std::string dateTime;  // "yyyy-MM-dd HH:mm:ss"
    bool isEncrypted = false;
};
RECORD(RootResponseData, code, dateTime, isEncrypted)

struct ResponseEnvelope : RootResponseData {
    JsonText data;
};
RECORD_DERIVED(ResponseEnvelope, RootResponseData, data)

// The whole body of an encrypted request, and the `data` of an encrypted reply.
struct EncryptedJson {
    std::string iv;  // 16 characters
    std::string data;  // in base64
};
RECORD(EncryptedJson, iv, data)

// The key has 32 characters. Each call makes an IV of its own.
EncryptedJson EncryptJson(std::string_view json, std::string_view key);
// What wasn't encrypted with this key is a FormatError, as far as that shows.
std::string DecryptJson(const EncryptedJson& encrypted, std::string_view key);

// The `data` of a reply whose code is no success.
struct ErrorAPIResponse {
    std::string errorMessage;
    int64_t assetVer = 0;
};
RECORD(ErrorAPIResponse, errorMessage, assetVer)

}  // namespace framework
