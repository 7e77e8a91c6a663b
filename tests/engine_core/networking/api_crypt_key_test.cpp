/*
 * Checks that a key is decoded from Base64 and then unscrambled by XOR with the master key, and
 * that bad input throws.
 */
#include "engine_core/networking/api_crypt_key.h"

#include <gmock/gmock.h>

#include "platform/data/crypto.h"

using namespace engine_core;
using namespace engine_core::networking;

TEST(APICryptKey, IsUnscrambledWithTheMasterKey) {
    // The master key is shorter than the text, so it starts again: the fourth byte is combined
    // with 'a'.
    APICryptKey key("abc", ToBase64(std::string({'a' ^ 'K', 'b' ^ 'e', 'c' ^ 'y', 'a' ^ '1'})));
    EXPECT_EQ(key.Key(), "Key1");
    EXPECT_THAT(APICryptKey().Key(), testing::MatchesRegex("[0-9a-zA-Z]{32}"));

    EXPECT_THROW(APICryptKey("", "AAAA").Key(), InvalidOperationError);
    EXPECT_THROW(APICryptKey("abc", "no base64!").Key(), FormatError);
}
