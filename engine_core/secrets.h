#pragma once

#include <string>

#include "engine_core/engine_core.h"
#include "framework/local_data/file_key.h"

namespace engine_core {

struct ServerSecrets {
    std::string basicUser;
    std::string basicPass;
    // The key of requests and replies, scrambled: networking/api_crypt_key.h.
    std::string masterKey;
    std::string encryptApiKey;
};
RECORD(ServerSecrets, basicUser, basicPass, masterKey, encryptApiKey)

// What this build shares with its server and with the files it has stored: content/secrets.json. Never log any of it.
struct Secrets {
    ServerSecrets server;
    FileKey save;
    FileKey immutableSave;
    FileKey masterData;
    FileKey languageMaster;
    std::string translateAuthToken;
    // Of the project that checks with whose account somebody signs in.
    std::string signInClientId;

    static const Secrets& Get();
};
RECORD(Secrets, server, save, immutableSave, masterData, languageMaster, translateAuthToken, signInClientId)

}  // namespace engine_core
