#pragma once

#include <string>

#include "engine_core/engine_core.h"
#include "framework/local_data/file_key.h"

namespace engine_core {

struct ServerSecrets {
    std::string basicUser;
    std::string basicPass;
    // The key for requests and replies in a scrambled form: networking/api_crypt_key.h.
    std::string masterKey;
    std::string encryptApiKey;
};
RECORD(ServerSecrets, basicUser, basicPass, masterKey, encryptApiKey)

// Secrets that this build shares with its server, and with which it encrypts its files. They come from
// content/secrets.json. Never log them.
struct Secrets {
    ServerSecrets server;
    FileKey save;
    FileKey immutableSave;
    FileKey masterData;
    FileKey languageMaster;
    std::string translateAuthToken;
    // The id that the sign-in service has given to the game.
    std::string signInClientId;

    static const Secrets& Get();
};
RECORD(Secrets, server, save, immutableSave, masterData, languageMaster, translateAuthToken, signInClientId)

}  // namespace engine_core
