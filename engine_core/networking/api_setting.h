#pragma once

#include "engine_core/networking/api_crypt_key.h"
#include "framework/api/api_setting.h"

namespace engine_core::networking {

// Settings for requests to the server. The base address is empty until the title has asked for the server's version.
class ApiSetting final : public DefaultAPISetting {
public:
    ApiSetting();

    int64_t MasterVersion() const override;
    bool IsEncrypt() const override { return true; }
    std::string EncryptKey() const override { return apiCryptKey.Key(); }

private:
    APICryptKey apiCryptKey;
};

}  // namespace engine_core::networking
