#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace platform {

// Functions for encryption, hashes and base64. Bytes are in std::string here, as in files and requests. All functions
// can be used by several threads at once.

// AES-256 in CBC mode with PKCS#7 padding. The key has 32 bytes, and the IV has 16. Decrypting with a wrong key usually
// raises a FormatError, but not always, because only the padding can show it.
std::string EncryptAes(std::string_view content, std::string_view key, std::string_view iv);
std::string DecryptAes(std::string_view content, std::string_view key, std::string_view iv);

// Encrypts or decrypts in pieces, for content that is too large to be in memory twice. Each call appends the finished
// part to the output.
class AesStream {
public:
    enum class Direction { Encrypt, Decrypt };

    AesStream(Direction direction, std::string_view key, std::string_view iv);
    ~AesStream();
    AesStream(AesStream&&) noexcept;
    AesStream& operator=(AesStream&&) noexcept;

    void Add(std::string_view piece, std::string& output);
    // Call it once, after the last piece.
    void Finish(std::string& output);

private:
    struct State;
    std::unique_ptr<State> state;
};

// The SHA-256 digest, as 32 bytes.
std::string Sha256(std::string_view content);

// A digest made with a key. Somebody else with this key can tell that its maker had it, too.
std::string HmacSha256(std::string_view content, std::string_view key);

// Writes bytes as hexadecimal digits in lower case, "00ff".
std::string ToHex(std::string_view bytes);
// Whether a text consists of this many such digits.
bool IsHex(std::string_view text, size_t length);

// Base64 with the standard alphabet and "=" at the end. When reading, spaces and line breaks are allowed.
std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);

// Random bytes from the system's secure source, for keys, IVs and everything else that nobody may guess.
std::string SecureBytes(size_t count);
// A new random GUID in lower case, "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx".
std::string NewGuid();

}  // namespace platform
