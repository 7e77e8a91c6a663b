#pragma once

#include "framework/framework.h"
#include "platform/record.h"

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

// The common part of every reply. It is never encrypted.
struct RootResponseData {
    int64_t code = 0;
    std::string dateTime;  // "yyyy-MM-dd HH:mm:ss"
    bool isEncrypted = false;
};
RECORD(RootResponseData, code, dateTime, isEncrypted)

// The `data` of a reply whose code is no success.
struct ErrorAPIResponse {
    std::string errorMessage;
    int64_t assetVer = 0;
};
RECORD(ErrorAPIResponse, errorMessage, assetVer)

}  // namespace framework
