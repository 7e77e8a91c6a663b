/*
 * Checks the AES, digest, Base64, GUID and gzip functions against known values, round trips and
 * damaged input. Content that can't be decoded must raise FormatError, while a key or IV of the
 * wrong length raises ArgumentError. The ciphertext, digest and packed bytes travel as raw
 * std::string, so ToHex is applied before they are compared with written values.
 */
#include "platform/data/crypto.h"

#include <gmock/gmock.h>

#include "platform/data/gzip.h"

using namespace platform;

namespace {

// The characters are used as raw bytes, not decoded from hex: 32 of them make a 256-bit key, and
// the 16 of the IV make one AES block.
const std::string key = "0123456789abcdef0123456789abcdef";
const std::string iv = "fedcba9876543210";

TEST(Crypto, AesMatchesTheStandardAndItselfInPieces) {
    // This example is from NIST SP 800-38A, F.2.5. Its first block doesn't depend on the padding.
    auto bytes = [](std::initializer_list<int> values) { return std::string(values.begin(), values.end()); };
    std::string standardKey =
        bytes({0x60, 0x3d, 0xeb, 0x10, 0x15, 0xca, 0x71, 0xbe, 0x2b, 0x73, 0xae, 0xf0, 0x85, 0x7d, 0x77, 0x81,
               0x1f, 0x35, 0x2c, 0x07, 0x3b, 0x61, 0x08, 0xd7, 0x2d, 0x98, 0x10, 0xa3, 0x09, 0x14, 0xdf, 0xf4});
    std::string standardIv = bytes({0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15});
    std::string plain =
        bytes({0x6b, 0xc1, 0xbe, 0xe2, 0x2e, 0x40, 0x9f, 0x96, 0xe9, 0x3d, 0x7e, 0x11, 0x73, 0x93, 0x17, 0x2a});
    EXPECT_EQ(ToHex(EncryptAes(plain, standardKey, standardIv)).substr(0, 32), "f58c4c04d6e5f1ba779eabfb5f7bfbd6");

    // The lengths lie on both sides of a block border. Padding adds 1 to 16 bytes, so 15 bytes
    // become 16, but 16 become 32 and empty content becomes 16.
    for (size_t length : {0u, 1u, 15u, 16u, 17u, 100'000u}) {
        std::string content(length, 'x');
        std::string whole = EncryptAes(content, key, iv);
        EXPECT_EQ(whole.size(), length / 16 * 16 + 16);
        EXPECT_EQ(DecryptAes(whole, key, iv), content);
        std::string streamed;
        AesStream stream(AesStream::Direction::Encrypt, key, iv);
        // Pieces of 7 bytes seldom end on a block border, so the stream must carry the rest over
        // to the next call. For length 0 nothing is added, and Finish alone has to write the
        // padding block.
        for (size_t i = 0; i < length; i += 7) stream.Add(std::string_view(content).substr(i, 7), streamed);
        stream.Finish(streamed);
        EXPECT_EQ(streamed, whole);
    }
}

TEST(Crypto, AesRefusesDamagedContentAndWrongKeys) {
    std::string encrypted = EncryptAes("secret", key, iv);
    EXPECT_THROW(DecryptAes(encrypted.substr(0, 15), key, iv), FormatError);
    EXPECT_THROW(DecryptAes("", key, iv), FormatError);
    // The encrypted size leaves no room for a checksum, so a wrong key shows only in the padding.
    // Some wrong keys would give valid padding by chance; the fixed values keep the result the
    // same in every run.
    EXPECT_THROW(DecryptAes(encrypted, std::string(32, 'x'), iv), FormatError);
    EXPECT_THROW(EncryptAes("", "short", iv), ArgumentError);
    EXPECT_THROW(EncryptAes("", key, "short"), ArgumentError);
}

TEST(Crypto, DigestAndText) {
    EXPECT_EQ(ToHex(Sha256("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    // The first element names std::pair to give the list its type, to which the bare braces
    // convert. The lengths cover endings with two, one and no padding signs.
    for (auto [bytes, text] :
         {std::pair("", ""), {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}}) {
        EXPECT_EQ(ToBase64(bytes), text);
        EXPECT_EQ(FromBase64(text), bytes);
    }
    std::string all;
    for (int i = 0; i < 256; i++) all += static_cast<char>(i);
    EXPECT_EQ(FromBase64(ToBase64(all)), all);
    EXPECT_EQ(FromBase64(" Zm\r\n9v "), "foo");
    // These are an impossible length, incomplete padding, needless padding, text behind the
    // padding and a sign of the URL alphabet.
    for (const char* text : {"Z", "Zg=", "Zg", "Zm9v=", "Z===", "Zg==Zg==", "Zm_v"}) {
        EXPECT_THROW(FromBase64(text), FormatError) << text;
    }
}

TEST(Crypto, GuidsAreRandomOfVersion4) {
    std::string guid = NewGuid();
    EXPECT_THAT(guid, testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
    EXPECT_NE(guid, NewGuid());
}

TEST(Gzip, ReadsBackWhatItWroteUpToALimit) {
    std::string content;
    // Decimal digits carry less than 3.4 bits per byte, so halving the size is within reach.
    for (int i = 0; i < 100'000; i++) content += std::to_string(i * 7919);
    std::string bytes = CompressGzip(content);
    EXPECT_LT(bytes.size(), content.size() / 2);
    EXPECT_EQ(DecompressGzip(bytes), content);
    // The limit counts unpacked bytes and is inclusive: the exact size passes, one less raises.
    EXPECT_EQ(DecompressGzip(bytes, content.size()), content);
    EXPECT_THROW(DecompressGzip(bytes, content.size() - 1), FormatError);
    EXPECT_EQ(DecompressGzip(CompressGzip("")), "");
    // Gzip members written one after the other are read as one content.
    EXPECT_EQ(DecompressGzip(CompressGzip("one") + bytes + CompressGzip("two")), "one" + content + "two");
}

TEST(Gzip, RefusesDamagedInput) {
    std::string bytes = CompressGzip(std::string(10'000, 'x'));
    EXPECT_THROW(DecompressGzip(""), FormatError);
    EXPECT_THROW(DecompressGzip("plain"), FormatError);
    EXPECT_THROW(DecompressGzip(bytes + "rest"), FormatError);
    for (size_t i = 0; i < bytes.size(); i++) EXPECT_THROW(DecompressGzip(bytes.substr(0, i)), FormatError) << i;
    // A gzip member ends with a 4-byte CRC and a 4-byte length. The sixth byte from the end
    // belongs to the CRC, so the data still unpacks and only the checksum reveals the change.
    bytes[bytes.size() - 6] ^= 1;
    EXPECT_THROW(DecompressGzip(bytes), FormatError);
}

}  // namespace
