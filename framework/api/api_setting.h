#pragma once

#include "framework/framework.h"

namespace framework {

// The settings for requests. They are read anew before every attempt.
class DefaultAPISetting : public Object {
public:
    int32_t maxConnection = 1;
    std::string baseURL;
    int32_t timeoutSecond = 15;
    int64_t assetVersion = 0;
    std::string sessionId;
    std::string loginId;
    std::string lang;
    std::string basicUser;
    std::string basicPass;

    virtual int64_t MasterVersion() const { return 0; }
    virtual bool IsEncrypt() const { return false; }
    virtual std::string EncryptKey() const { return {}; }
};

}  // namespace framework
