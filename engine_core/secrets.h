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

// Secrets that this build shares with its server and uses for the files it has stored. They come from
// content/secrets.json. Never log any of them.
struct Secrets {
    ServerSecrets server;
    FileKey save;
    FileKey immutableSave;
    FileKey masterData;
    FileKey languageMaster;
    std::string translateAuthToken;
    // The client id of the project that checks players' sign-ins.
    std::string signInClientId;

    static const Secrets& Get();
};
RECORD(Secrets, server, save, immutableSave, masterData, languageMaster, translateAuthToken, signInClientId)

}  // namespace engine_core
