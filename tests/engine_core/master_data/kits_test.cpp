#include <gtest/gtest.h>

#include "engine_core/master_data/decks/deck_extras.h"

namespace engine_core::master_data {

// Each entry has the kind of a setting, and its color or pattern.
TEST(KitsTest, AreAlikeIfAnythingIsAndAMissingColourIsNot) {
    DeckSkinMasterValueObject blue{.settingJson = {{{1, 5}}, {{2, 6}}, {{3, 7}}}};
    DeckSkinMasterValueObject sameSocks{.settingJson = {{{1, 8}}, {{2, 9}}, {{3, 7}}}};
    DeckSkinMasterValueObject cut{.settingJson = {{{1}}, {{2}}}};
    EXPECT_TRUE(blue.LooksLike(sameSocks));
    EXPECT_FALSE(blue.LooksLike(sameSocks, 2));
    EXPECT_FALSE(blue.LooksLike(cut));
    EXPECT_FALSE(cut.LooksLike(cut));
}

}  // namespace engine_core::master_data
