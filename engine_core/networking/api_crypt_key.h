#pragma once

#include <string>

#include "engine_core/engine_core.h"

namespace engine_core::networking {

// The key of requests and replies, 32 characters. The build keeps it in a scrambled form; the key itself is never
// written to a file or a log.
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
