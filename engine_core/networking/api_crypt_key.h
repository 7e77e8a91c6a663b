#pragma once

#include <string>

#include "engine_core/engine_core.h"

namespace engine_core::networking {

// The key for the encryption of requests and replies. It has 32 characters. The build contains it only in a scrambled
// form, and it is never written to a file or a log.
class APICryptKey {
public:
    // Uses the secrets of this build.
    APICryptKey();
    APICryptKey(std::string masterKey, std::string encryptApiKey);

    const std::string& Key() const;

private:
    std::string masterKey;
    std::string encryptApiKey;
    mutable std::string key;
};

}  // namespace engine_core::networking
