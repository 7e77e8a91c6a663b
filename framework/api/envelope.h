#pragma once

#include "framework/api/root_data.h"
#include "platform/data/json_text.h"

// What goes over the wire around the records of an endpoint. Client and server both use these.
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

// The key has 32 characters. Each call makes an IV of its own.
EncryptedJson EncryptJson(std::string_view json, std::string_view key);
// A text that wasn't encrypted with this key is a FormatError, as far as that shows.
std::string DecryptJson(const EncryptedJson& encrypted, std::string_view key);

}  // namespace framework
