#include "platform/data/crypto.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

namespace platform {
namespace {

const uint8_t* BytesOf(std::string_view text) {
    return reinterpret_cast<const uint8_t*>(text.data());
}

}  // namespace

struct AesStream::State {
    using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;
    Context context{EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free};
};

AesStream::AesStream(Direction direction, std::string_view key, std::string_view iv)
    : state(std::make_unique<State>()) {
    if (key.size() != 32) throw ArgumentError("key", "An AES-256 key has 32 bytes, not " + std::to_string(key.size()));
    if (iv.size() != 16) throw ArgumentError("iv", "An AES IV has 16 bytes, not " + std::to_string(iv.size()));
    int encrypt = direction == Direction::Encrypt ? 1 : 0;
    if (!state->context ||
        EVP_CipherInit_ex(state->context.get(), EVP_aes_256_cbc(), nullptr, BytesOf(key), BytesOf(iv), encrypt) != 1) {
        throw InvalidOperationError("The system offers no AES");
    }
}

AesStream::~AesStream() = default;
AesStream::AesStream(AesStream&&) noexcept = default;
AesStream& AesStream::operator=(AesStream&&) noexcept = default;

void AesStream::Add(std::string_view piece, std::string& output) {
    // OpenSSL takes lengths as int.
    constexpr size_t most = 1 << 30;
    for (; !piece.empty(); piece.remove_prefix(std::min(piece.size(), most))) {
        size_t used = output.size();
        auto length = static_cast<int>(std::min(piece.size(), most));
        output.resize(used + static_cast<size_t>(length) + 16);
        int written = 0;
        if (EVP_CipherUpdate(state->context.get(), reinterpret_cast<uint8_t*>(output.data() + used), &written,
                             BytesOf(piece), length) != 1) {
            throw InvalidOperationError("The AES stream is finished");
        }
        output.resize(used + static_cast<size_t>(written));
    }
}

void AesStream::Finish(std::string& output) {
    uint8_t block[16];
    int written = 0;
    if (EVP_CipherFinal_ex(state->context.get(), block, &written) != 1) {
        throw FormatError("The content is damaged or was encrypted with another key");
    }
    output.append(reinterpret_cast<const char*>(block), static_cast<size_t>(written));
}

std::string EncryptAes(std::string_view content, std::string_view key, std::string_view iv) {
    AesStream stream(AesStream::Direction::Encrypt, key, iv);
    std::string output;
    output.reserve(content.size() + 32);
    stream.Add(content, output);
    stream.Finish(output);
    return output;
}

std::string DecryptAes(std::string_view content, std::string_view key, std::string_view iv) {
    AesStream stream(AesStream::Direction::Decrypt, key, iv);
    std::string output;
    output.reserve(content.size() + 32);
    stream.Add(content, output);
    stream.Finish(output);
    return output;
}

std::string Sha256(std::string_view content) {
    std::string digest(32, '\0');
    auto* bytes = reinterpret_cast<uint8_t*>(digest.data());
    if (EVP_Digest(content.data(), content.size(), bytes, nullptr, EVP_sha256(), nullptr) != 1) {
        throw InvalidOperationError("The system offers no SHA-256");
    }
    return digest;
}

std::string HmacSha256(std::string_view content, std::string_view key) {
    std::string digest(32, '\0');
    auto* from = reinterpret_cast<const uint8_t*>(content.data());
    if (!HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), from, content.size(),
              reinterpret_cast<uint8_t*>(digest.data()), nullptr)) {
        throw InvalidOperationError("The system offers no SHA-256");
    }
    return digest;
}

std::string ToHex(std::string_view bytes) {
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (char character : bytes) {
        auto byte = static_cast<uint8_t>(character);
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

bool IsHex(std::string_view text, size_t length) {
    return text.size() == length && text.find_first_not_of("0123456789abcdef") == std::string_view::npos;
}

std::string ToBase64(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    int length =
        EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()), BytesOf(bytes), static_cast<int>(bytes.size()));
    text.resize(static_cast<size_t>(length));
    return text;
}

std::string FromBase64(std::string_view text) {
    static constexpr auto values = [] {
        std::array<int8_t, 256> values{};
        values.fill(-1);
        constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
        for (size_t i = 0; i < alphabet.size(); i++) {
            values[static_cast<uint8_t>(alphabet[i])] = static_cast<int8_t>(i);
        }
        return values;
    }();
    std::string bytes(text.size() / 4 * 3, '\0');
    char* next = bytes.data();
    auto put = [&](uint32_t group, int32_t count) {
        for (int32_t shift = 16; count > 0; count--, shift -= 8) *next++ = static_cast<char>(group >> shift);
    };
    // This is quick for long texts, such as replies of several megabytes, which have neither blanks nor padding before
    // their end.
    while (text.size() >= 4) {
        auto value = [&](size_t i) { return static_cast<int32_t>(values[static_cast<uint8_t>(text[i])]); };
        int32_t group = value(0) << 18 | value(1) << 12 | value(2) << 6 | value(3);
        if (group < 0) break;
        put(static_cast<uint32_t>(group), 3);
        text.remove_prefix(4);
    }

    uint32_t group = 0;
    int32_t digits = 0;
    int32_t padding = 0;
    for (char character : text) {
        if (character == ' ' || character == '\t' || character == '\r' || character == '\n') continue;
        int8_t value = values[static_cast<uint8_t>(character)];
        if (character == '=') {
            padding++;
        } else if (value < 0 || padding > 0) {
            throw FormatError("The text is not base64");
        }
        group = group << 6 | static_cast<uint32_t>(std::max<int8_t>(value, 0));
        if (++digits % 4 != 0) continue;
        if (padding > 2) throw FormatError("The text is not base64");
        put(group, 3 - padding);
        group = 0;
    }
    if (digits % 4 != 0) throw FormatError("The base64 text is cut off");
    bytes.resize(static_cast<size_t>(next - bytes.data()));
    return bytes;
}

std::string SecureBytes(size_t count) {
    std::string bytes(count, '\0');
    if (RAND_bytes(reinterpret_cast<uint8_t*>(bytes.data()), static_cast<int>(count)) != 1) {
        throw InvalidOperationError("The system's secure random source failed");
    }
    return bytes;
}

std::string NewGuid() {
    std::string bytes = SecureBytes(16);
    bytes[6] = static_cast<char>((bytes[6] & 0x0F) | 0x40);
    bytes[8] = static_cast<char>((bytes[8] & 0x3F) | 0x80);
    std::string guid = ToHex(bytes);
    for (size_t place : {8u, 13u, 18u, 23u}) guid.insert(place, 1, '-');
    return guid;
}

}  // namespace platform
