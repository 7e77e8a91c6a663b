/*
 * Draws pictures from their addresses alone and checks two promises. The same address gives the
 * same pixels on another thread, and the addresses built below can be drawn for extreme numbers
 * too, while unknown ones are refused.
 */
#include "engine_core/artwork/artwork.h"

#include <gtest/gtest.h>

#include <thread>

#include "engine_core/addressables/addressable_address_getter.h"

namespace engine_core::artwork {
namespace {

using Getter = addressables::AddressableAddressGetter;

TEST(Artwork, OneAddressIsOnePictureOnEveryThread) {
    std::string address = Getter::GetPlainCharacterMainSpriteAddress(ImageId{10011001});
    // The second drawing runs on a new thread, where anything kept per thread starts afresh. join
    // ends that thread before its result is read.
    Optional<Bitmap> here = Artwork::Draw(address), there;
    std::thread([&] { there = Artwork::Draw(address); }).join();
    ASSERT_TRUE(here);
    EXPECT_EQ(here->pixels, there->pixels);
    EXPECT_NE(here->pixels, Artwork::Draw(Getter::GetPlainCharacterMainSpriteAddress(ImageId{10012001}))->pixels);
}

TEST(Artwork, DrawsAnyNumberAndNothingElse) {
    // The extremes catch careless arithmetic on the number: INT64_MIN, for one, has no positive
    // counterpart in 64 bits, so negating it would overflow.
    for (int64_t number : {INT64_MIN, int64_t{-1}, int64_t{0}, INT64_MAX}) {
        for (const std::string& address :
             {Getter::GetCharacterStatusRankSpriteAddress(number), Getter::GetIconFrameSpriteAddress(number),
              Getter::GetUserIconSpriteAddress(number), Getter::GetDeckFormationAddress(number),
              Getter::GetChatStampMainSpriteAddress(number), Getter::GetGachaTicketSpriteAddress(number),
              Getter::GetExerciseCardImageSpriteAddress(number), Getter::GetSceneCardMainSpriteAddress(number),
              Getter::GetUserTitleSpriteAddress(number), Getter::GetCharacterPositionAddress(number),
              Getter::GetGuildBattleResultTextBGImageSpriteAddress(number), Getter::GetUserRankSpriteAddress(number),
              Getter::GetTrainingBoardItemIconSpriteAddress(number), Getter::GetPointMainSpriteAddress("coin"),
              "img_story_character_" + std::to_string(number) + "_apron_crying_waving.png",
              Getter::GetTrainingDiceIconSpriteAddress(common_data::TrainingDiceType::Fixed, number, 1)}) {
            EXPECT_TRUE(Artwork::Draw(address)) << address;
        }
    }
    // img_story_character_73_apron_furious.png begins like the story picture accepted above, so
    // the beginning of an address isn't enough to decide.
    for (const char* address : {"", "Sprites/", "Sprites/Unknown/a.png", "HomePage.prefab", "img_stamp_1.jpg",
                                "img_story_character_73_apron_furious.png", "bg_story_moon.png"}) {
        EXPECT_FALSE(Artwork::Has(address)) << address;
    }
}

}  // namespace
}  // namespace engine_core::artwork
