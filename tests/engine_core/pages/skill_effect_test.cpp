/*
 * Plays the film of a character's skill from made-up content, and holds a timeline until its movie
 * starts. A film is prepared with InitializeMovie and shown with Play, whose result tells whether
 * there was anything to show. The tests cover a film with missing layers, cancelling it, and a
 * character without one. The films used here are short descriptions in text that the recipe below
 * supplies.
 */
#include "engine_core/pages/battle/stage/in_game_cut_scene_movie_controller.h"
#include "engine_core/pages/battle/stage/in_game_skill_effect_object.h"
#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::pages {
namespace {

// Character 987 has a film in kit 3, with a background but without opponents.
[[maybe_unused]] const int films = BuiltInContent::AddRecipe(
    {[](std::string_view address) {
         // Just these two addresses are answered. The layer for opponents therefore has no film
         // and must stay hidden, and asking for kit 4 finds no character film.
         return address == "Movies/CharacterAbilities/987/Character/mov_skill_character_987_3.usm" ||
                address == "Movies/CharacterAbilities/987/Character/mov_skill_background_987.usm";
     },
     [](std::string address) static -> Task<Ref<Object>> {
         // Both layers get the same film of two seconds, which is 120 frames at 60 a second.
         co_return Movie::Parse(R"({"scenes": [{"seconds": 2, "shot": "LIGHTS"}]})", address);
     }});

struct SkillEffect : GameScreenTest {
    void SetUp() override {
        GameScreenTest::SetUp();
        auto load = Assets::Load<SceneObject>("Controls/SkillEffect.prefab");
        Until([&] { return load.IsDone(); });
        film = Copy(load.Result().get(), &ui->Owner())->GetInChildren<InGameSkillEffectObject>(true);
    }
    Link<InGameSkillEffectObject> film;
};

TEST_F(SkillEffect, PlaysWhatThereIsOfTheFilm) {
    // The preparation is deliberately not awaited before Play is called, but its task is kept for
    // the length of the test.
    Task<> preparation = film->InitializeMovie(987, 3, 1, {});
    Task<bool> play = film->Play({});  // this waits until the film is loaded
    Until([&] { return film->backgroundMovieController->Status() == MovieStatus::Playing; });
    EXPECT_EQ(film->characterMovieController->Status(), MovieStatus::Playing);
    EXPECT_FALSE(film->frontEnemyMovieController->Owner().IsActiveSelf());
    EXPECT_TRUE(film->Owner().IsActiveSelf());

    EXPECT_EQ(film->fadeRenderer->GetColor().a, 0);
    // After 105 frames 15 are left. Half-covered at that point fits a fade over about the last 30
    // frames, as 15 / 30 = 0.5.
    Frames(105);  // the film has 120 frames
    EXPECT_NEAR(film->fadeRenderer->GetColor().a, 0.5f, 0.1f);
    EXPECT_TRUE(Run(play));
    EXPECT_FALSE(film->Owner().IsActiveSelf());
}

TEST_F(SkillEffect, EndsWithItsToken) {
    Run(film->InitializeMovie(987, 3, 1, {}));
    CancellationSource skip;
    Task<bool> play = film->Play(skip.Token());
    Frames(10);
    skip.Cancel();
    // Cancelling ends Play with an error, not with false. The film must still be hidden and
    // stopped, which is checked one frame later.
    EXPECT_THROW(Run(play), CancelledError);
    Frames(1);
    EXPECT_FALSE(film->Owner().IsActiveSelf());
    EXPECT_EQ(film->characterMovieController->Status(), MovieStatus::Stopped);
}

TEST_F(SkillEffect, TellsWhoHasNoFilm) {
    // There are two ways to have no film: nothing has been prepared, or the preparation found
    // nothing. Play answers false to both.
    EXPECT_FALSE(Run(film->Play({})));
    Run(film->InitializeMovie(987, 4, 1, {}));
    EXPECT_FALSE(Run(film->Play({})));
}

// A timeline waits until the movie above it shows its first picture.
TEST_F(SkillEffect, HoldsATimelineUntilItsMovieIsThere) {
    Ref<SceneObject> scene = SceneObject::Create("CutScene");
    // The controller gets its movie, timeline and callbacks while the scene is inactive, so they
    // are in place when it starts.
    scene->SetActive(false);
    auto cut = scene->Add<InGameCutSceneMovieController>();
    cut->playableDirector = scene->Add<TimelineDirector>();
    cut->moviePlayer = scene->Add<MoviePlayer>();
    cut->movieAsset = Movie::Parse(R"({"scenes": [{"seconds": 1, "shot": "LIGHTS"}]})", "cut scene");
    std::string steps;
    cut->SetLoadCallbacks([&] { steps += "loads "; },
                          [&] {
                              // A speed of 0 means that the timeline is still held when the movie
                              // is ready. The text also records order and number: each callback
                              // must run once, loading first.
                              steps += cut->playableDirector->Speed() == 0 ? "held " : "ran on ";
                              // The test sets the speed itself, and the check at the end shows
                              // that this value lasts until the movie is over.
                              cut->playableDirector->SetSpeed(2);
                          },
                          2);
    scene->SetActive(true);
    Until([&] { return cut->moviePlayer->Status() == MovieStatus::Ended; });
    EXPECT_EQ(steps, "loads held ");
    EXPECT_EQ(cut->playableDirector->Speed(), 2);
}

}  // namespace
}  // namespace engine_core::pages
