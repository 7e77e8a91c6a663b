#include "framework/api/envelope.h"

#include "platform/data/crypto.h"

namespace framework {

EncryptedJson EncryptJson(std::string_view json, std::string_view key) {
    std::string iv = ToHex(SecureBytes(8));
    std::string data = ToBase64(EncryptAes(json, key, iv));
    return {std::move(iv), std::move(data)};
}

std::string DecryptJson(const EncryptedJson& encrypted, std::string_view key) {
    return DecryptAes(FromBase64(encrypted.data), key, encrypted.iv);
}

}  // namespace framework
