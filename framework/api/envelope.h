#pragma once

#include "framework/api/root_data.h"
#include "platform/data/json_text.h"

// The common wrapping around the records of all endpoints. Client and server both use it.
namespace framework {

// A request's body, unless it is encrypted.
struct PostEnvelope : RootPostData {
    JsonText param;
};
RECORD_DERIVED(PostEnvelope, RootPostData, param)

struct ResponseEnvelope : RootResponseData {
    JsonText data;
};
RECORD_DERIVED(ResponseEnvelope, RootResponseData, data)

// The whole body of an encrypted request, and the `data` of an encrypted reply.
struct EncryptedJson {
    std::string iv;  // 16 characters
    std::string data;  // in base64
};
RECORD(EncryptedJson, iv, data)

// Encrypts a text. The key has 32 characters. Each call uses a new IV.
EncryptedJson EncryptJson(std::string_view json, std::string_view key);
// Decrypts a text. Raises a FormatError if it can tell that the key is wrong.
std::string DecryptJson(const EncryptedJson& encrypted, std::string_view key);

}  // namespace framework
