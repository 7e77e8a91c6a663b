/*
 * Derives the API key from two secrets when it is first needed and keeps it for later calls.
 */
#include "engine_core/networking/api_crypt_key.h"

#include "engine_core/secrets.h"
#include "platform/data/crypto.h"

namespace engine_core::networking {

APICryptKey::APICryptKey() : APICryptKey(Secrets::Get().server.masterKey, Secrets::Get().server.encryptApiKey) {}

APICryptKey::APICryptKey(std::string masterKey, std::string encryptApiKey)
    : masterKey(std::move(masterKey)), encryptApiKey(std::move(encryptApiKey)) {}

const std::string& APICryptKey::Key() const {
    if (!key.empty()) return key;
    // Without this check, the remainder below would divide by zero.
    if (masterKey.empty()) throw InvalidOperationError("The secrets of this build have no masterKey");
    std::string text = FromBase64(encryptApiKey);
    // A shorter masterKey repeats: with 4 characters, byte 5 is combined with character 1.
    for (size_t i = 0; i < text.size(); ++i) text[i] = static_cast<char>(text[i] ^ masterKey[i % masterKey.size()]);
    key = std::move(text);
    return key;
}

}  // namespace engine_core::networking
