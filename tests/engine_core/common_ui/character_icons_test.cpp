/*
 * Checks character pictures in the running UI: an icon whose layout hides its element badge, and a
 * portrayal that changes between still images and films. Each test loads a prefab, copies it under
 * the test's UI and drives the copy. Images and films load asynchronously, so the tests wait with
 * Run, Until or Frames before they look. Films come from a recipe registered here, which covers
 * one that plays, one that is empty and one that fails.
 */
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::common_ui {

namespace {

constexpr std::string_view Film = "Movies/Characters/10020001/mov_character_portrayal_10020001.usm";
constexpr std::string_view BrokenFilm = "Movies/Characters/10011001/mov_character_portrayal_10011001.usm";
constexpr std::string_view LostFilm = "Movies/Characters/10012001/mov_character_portrayal_10012001.usm";
// The variable exists for its initializer, which registers the recipe before any test runs. The
// first function claims the three addresses and the second produces the film. It takes the address
// by value, so the coroutine keeps its own copy.
[[maybe_unused]] const int films = BuiltInContent::AddRecipe(
    {[](std::string_view address) { return address == Film || address == BrokenFilm || address == LostFilm; },
     [](std::string address) static -> Task<Ref<Object>> {
         if (address == BrokenFilm) co_return Movie::Empty();
         if (address == LostFilm) throw Error("The film was deleted");
         co_return Movie::Parse(R"({"scenes": [{"seconds": 2, "shot": "LIGHTS"}]})", address);
     }});

}  // namespace

class CharacterIconsTest : public GameScreenTest {};

TEST_F(CharacterIconsTest, ShowNothingThatTheirLayoutLeavesOut) {
    AssetResult<Ref<PlainCharacterIconUI>> original =
        Assets::Load<PlainCharacterIconUI>("Controls/PlainCharacterIconUI.prefab");
    original.WaitInPlace();
    Ref<PlainCharacterIconUI> icon = Copy(original.Result(), &ui->Owner());
    const CharacterElementTypeBadgeUI& badge = *icon->elementTypeBadgeUI;

    icon->SetLayoutType(PlainCharacterIconLayoutType::OnlyMain);
    icon->elementTypeBadgeUI->SetTypeSprite(common_data::CharacterElementType::Power);
    // An image that arrives late could turn itself on again. The check below proves something just
    // because it waits for the loading to end.
    Until([&] { return badge.IsImageLoaded(); });
    EXPECT_FALSE(badge.targetImage->IsEnabled());
    // The sprite isn't set again: the one loaded while the badge was hidden appears with the new
    // layout.
    icon->SetLayoutType(PlainCharacterIconLayoutType::Default);
    EXPECT_TRUE(badge.targetImage->IsEnabled());
}

TEST_F(CharacterIconsTest, FadeBehindWhoeverTakesTheirPlace) {
    AssetResult<Ref<CharacterPortrayalUI>> original =
        Assets::Load<CharacterPortrayalUI>("Controls/CharacterPortrayalUI.prefab");
    original.WaitInPlace();
    Ref<CharacterPortrayalUI> portrayal = Copy(original.Result(), &ui->Owner());
    const Image& former = *portrayal->formerImage;
    ASSERT_TRUE(Run(portrayal->SetDataAsync(ImageId{10011001}, {})));
    // The first picture has no predecessor, so there is nothing to fade out.
    EXPECT_FALSE(former.GetSprite());

    Ref<Sprite> first = portrayal->targetImage->GetSprite();
    ASSERT_TRUE(Run(portrayal->SetDataAsync(ImageId{10018001}, {})));
    // The old sprite moves to the image behind, where it fades until its alpha is 0 after the 30
    // frames.
    EXPECT_EQ(former.GetSprite(), first);
    Frames(30);
    EXPECT_EQ(former.GetColor().a, 0);

    // If a picture was replaced while nobody saw it, the new one is shown without a transition.
    portrayal->Owner().SetActive(false);
    ASSERT_TRUE(Run(portrayal->SetDataAsync(ImageId{10011001}, {})));
    EXPECT_EQ(former.GetColor().a, 0);
}

TEST_F(CharacterIconsTest, MoveWhereThereIsAFilmAndThePlayerWantsIt) {
    AssetResult<Ref<CharacterPortrayalUI>> original =
        Assets::Load<CharacterPortrayalUI>("Controls/CharacterPortrayalUI.prefab");
    original.WaitInPlace();
    Ref<CharacterPortrayalUI> portrayal = Copy(original.Result(), &ui->Owner());
    // This is a reference into the save data, so assigning to it changes the setting that the
    // portrayal reads.
    int32_t& mode = save_data::LocalSaveManager::SaveData().LocalConfigData.commonData.characterPortrayalPlayMode;
    auto isFilm = [&](int64_t imageId) {
        Run(portrayal->SetDataAsync(ImageId{imageId}, {}));
        // Exactly one of film and still image may be visible. Two bools are unequal just when one
        // of them is true.
        EXPECT_NE(portrayal->film->Owner().IsActiveSelf(), portrayal->targetImage->IsEnabled());
        return portrayal->film->Owner().IsActiveSelf();
    };
    EXPECT_TRUE(isFilm(10020001));
    // The task is started but not awaited, to look at the state while the next picture is still
    // loading.
    Task<bool> next = portrayal->SetDataAsync(ImageId{10018001}, {});
    EXPECT_FALSE(portrayal->film->Owner().IsActiveSelf());  // not even until the next picture is there
    EXPECT_FALSE(isFilm(10018001));
    // Both an empty film and one whose loading throws fall back to the still image. The check
    // after them shows that neither keeps a later film from playing.
    EXPECT_FALSE(isFilm(10011001));
    EXPECT_FALSE(isFilm(10012001));
    EXPECT_TRUE(isFilm(10020001));
    // With mode 1 the still image is shown even though this character has a working film.
    mode = 1;
    EXPECT_FALSE(isFilm(10020001));
    // The mode is kept outside the portrayal and would outlast it, so it is set back.
    mode = 0;
}

}  // namespace engine_core::common_ui
