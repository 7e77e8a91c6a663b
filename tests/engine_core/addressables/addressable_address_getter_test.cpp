/*
 * Compares the addresses made by the getter with complete expected strings, so that a changed
 * folder, padding or ending shows up. The tests cover a table of single addresses, the pictures of
 * board events, and the introductions whose folder follows the language in the save data. Two of
 * them change state outside themselves, the device culture and the selected language, which the
 * getter's results must ignore in the first case and follow in the second.
 */
#include "engine_core/addressables/addressable_address_getter.h"

#include <gtest/gtest.h>

#include "engine_core/save_data/local_save_manager.h"
#include "platform/data/culture.h"
#include "tests/support/own_folders.h"

namespace engine_core::addressables {
namespace {

using namespace common_data;
using Getter = AddressableAddressGetter;

TEST(AddressableAddressGetter, FillsInNumbersAndNames) {
    // In Turkish the small form of "I" is a letter without a dot. Under this culture
    // "ImageTraining" must still become "imagetraining".
    Culture::SetDevice("tr-TR");
    // The addresses are made while this array is filled, so they all come about under the Turkish
    // culture. Numbers are padded but not cut: 7 becomes 000007, and 1234567 stays whole. Some
    // inputs are mapped: rank 55 uses picture 41, and the movie for (0, 7) is number 1 while (1,
    // 8) keeps its 8. The name "mst_12" leads to character 12, but "mst_x" has no number and gets
    // the picture for things not found.
    std::pair<std::string, const char*> addresses[] = {
        {Getter::GetPageAddress("Home"), "HomePage.prefab"},
        {Getter::GetPageManagerAddress("FunctionHub"), "FunctionHubPageManager.prefab"},
        {Getter::GetTrainingSugorokuMapTipWorldSpriteAddress(7),
         "Sprites/Trainings/BoardMaps/MapTips/Atlases/img_maptip_000007.png"},
        {Getter::GetTrainingSugorokuMapTipWorldSpriteAddress(1234567),
         "Sprites/Trainings/BoardMaps/MapTips/Atlases/img_maptip_1234567.png"},
        {Getter::GetTrainingBoardCardSpriteAddress(ExerciseType::Random, 3),
         "Sprites/TrainingBoardCards/Atlases/img_boardcard_-1_3.png"},
        {Getter::GetPlainCharacterMainSpriteAddress(ImageId{1234567}),
         "Sprites/Characters/1234567/img_character_icon_1234567.png"},
        {Getter::GetCharacterModalUniformTextureAddress(5, 8),
         "Models/Characters/5/Textures/Uniforms/tex_body_uniform_5_8.png"},
        {Getter::GetExerciseSessionBackgroundSpriteAddress(ExerciseType::ImageTraining),
         "Sprites/Commons/Backgrounds/bg_exercise_session_imagetraining.png"},
        {Getter::GetInGameBattleResultBigImageAddress(in_games::BattleResultType::Win),
         "Sprites/Pages/MainPages/VersusEnemyPages/BigSprites/img_versusenemy_win_1.png"},
        {Getter::GetSoundCueSheetAddress(sounds::SoundType::Voice, "a/b"), "WorkUnit_0/Voices/a/b.cues"},
        {Getter::GetSoundCueSheetAddress(sounds::SoundType::Sfx, "Button"), "WorkUnit_0/Sfx/Button.cues"},
        {Getter::GetTitleMovieAddress(localizations::SupportedLanguage::zh_Hans), "Movies/mov_title_zh_Hans.usm"},
        {Getter::GetAdvDataWhenNotFoundAddress(), "TzLo/AdvData/error_notfound_advdata.adv.asset"},
        {Getter::GetUserRankSpriteAddress(55), "Sprites/Users/UserRanks/Atlases/img_user_rank_41.png"},
        {Getter::GetNewsLogoImageAddress(NewsCategoryType::None),
         "Sprites/Pages/MainPages/HomePages/Atlases/icon_.png"},
        {Getter::GetTrainingDiceIconSpriteAddress(TrainingDiceType::Multiple, 4, 2),
         "Sprites/TrainingDices/Atlases/img_dice_type_3_2.png"},
        {Getter::GetGachaExecutionMovieAddress(0, 3), "Movies/Gachas/mov_gacha_cut1_3.usm"},
        {Getter::GetGachaExecutionMovieAddress(0, 7), "Movies/Gachas/mov_gacha_cut1_1.usm"},
        {Getter::GetGachaExecutionMovieAddress(1, 8), "Movies/Gachas/mov_gacha_cut2_8.usm"},
        {Getter::GetAdvCharacterIconMainSpriteAddress("mst_12"), "Sprites/Characters/12/img_character_icon_12.png"},
        {Getter::GetAdvCharacterIconMainSpriteAddress("mst_x"), "Sprites/Stories/img_story_icon_sys_notfound.png"},
        {Getter::GetTrainingSugorokuBoardMapVisualPrefabAddress("Sea", true),
         "Sprites/Trainings/BoardMaps/Sea/Sea_LowQuality.prefab"},
    };
    for (const auto& [address, expected] : addresses) EXPECT_EQ(address, expected);
    // The culture outlives this test, so it is set to a common one for those that follow.
    Culture::SetDevice("en-US");

    // The first argument counts from zero: 0 gives cut1 and 1 gives cut2, so 2 is out of range.
    EXPECT_THROW(Getter::GetGachaExecutionMovieAddress(2, 1), ArgumentOutOfRangeError);
    EXPECT_THROW(Getter::GetTrainingSugorokuBoardMapVisualPrefabAddress(" ", false), ArgumentError);
    // Here an id without an address gives an empty result, where the two calls above throw.
    EXPECT_FALSE(Getter::TryGetUserTitleEffectAddress(0));
}

TEST(AddressableAddressGetter, BoardEventsHavePicturesByTheirEffect) {
    BoardEventPicture event;
    // An event without any effect has an empty address, not an error.
    EXPECT_EQ(Getter::GetTrainingBoardEventIconSpriteAddress(event), "");
    // The 9 and the 2 return in the file names below. The status values add a number between them,
    // here 3, to the icon's name but not to the pin's.
    event = {TrainingBoardEventEffectType::ExerciseStatus, ExerciseStatusEventEffectType::ExerciseAddStatusBonus, 9, 2,
             CharacterStatusValues{0, -1, 0, 4, 5}};
    std::string stem = "Sprites/TrainingBoardEvents/Atlases/img_boardevent_";
    EXPECT_EQ(Getter::GetTrainingBoardEventIconSpriteAddress(event), stem + "exercisestatus_9_3_2.png");
    EXPECT_EQ(Getter::GetTrainingBoardEventPinSpriteAddress(event), stem + "9_2.png");
    // With all values at zero the number in the middle falls away: 9_3_2 becomes 9_2.
    event.statusBonus = CharacterStatusValues{};
    EXPECT_EQ(Getter::GetTrainingBoardEventIconSpriteAddress(event), stem + "exercisestatus_9_2.png");
    // The minimap needs just the kind of the event, so neither 9 nor 2 appears in its name.
    EXPECT_EQ(Getter::GetTrainingBoardEventFloorMinimapSpriteAddress(event),
              "Sprites/Trainings/Atlases/img_minimap_boardevent_floor_exercise.png");
    // The same event with another status effect has no floor picture, which again is told by an
    // empty address.
    event.statusEffectType = ExerciseStatusEventEffectType::ExerciseAddBoardItems;
    EXPECT_EQ(Getter::GetTrainingBoardEventPieceFloorWorldSpriteAddress(event), "");
}

TEST(AddressableAddressGetter, IntroductionsComeInTwoLanguages) {
    OwnFolders folders;
    save_data::LocalSaveManager::SaveData().SelectLanguage = localizations::SupportedLanguage::ja;
    EXPECT_EQ(Getter::GetIntroductionImageAddress("a"), "Sprites/Introductions/Ja/a.png");
    // The language is read at each call, so changing the save data is enough. With no language
    // selected the folder is Gl, not Ja.
    save_data::LocalSaveManager::SaveData().SelectLanguage = localizations::SupportedLanguage::None;
    EXPECT_EQ(Getter::GetIntroductionImageAddress("a"), "Sprites/Introductions/Gl/a.png");
}

}  // namespace
}  // namespace engine_core::addressables
