/*
 * Checks the page where a scenario is chosen, and the decks recommended for beginners. BeginIn
 * writes a language and the last scenario into the save before the game starts, so a test decides
 * where the page opens. LookAround opens and closes the explaining windows and takes pictures of
 * them. The tests of the page read the focused scenario from the scroll and wait for it to change.
 */
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/training_deck_auto_build.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_ui/training/training_scenario_ui.h"
#include "engine_core/networking/endpoints/training.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"

namespace app {

using localizations::SupportedLanguage;

class TrainingScenarios : public PlayedGame {
protected:
    // Only opens the window. The save has to be filled before the game starts, so each test logs
    // in by itself, with BeginIn or BeginAtHome.
    void SetUp() override { Screen::Open({.title = "Training scenarios", .width = 540, .height = 960}); }
    void TearDown() override { Screen::Close(); }

    // Logs in as a player whose last training was in this scenario.
    void BeginIn(SupportedLanguage language, int64_t lastScenario) {
        BecomeKnown();
        Save::SaveData().SelectLanguage = language;
        Save::SaveData().TrainingSaveData.interruptedScenarioId = lastScenario;
        Save::Instance().Save();
        StartGame();
        Tap("LoginPage/LoginButton");
        AnswerFirstQuestions();
        ComeHome();
    }
    void Picture(const std::string& name) { PlayedGame::Picture("training_scenarios_" + name); }
    // Opens everything that explains the selected scenario.
    void LookAround(const std::string& language) {
        const std::string page = "TrainingPreparationSelectionScenarioPage/";
        Picture("page_" + language);
        Tap(page + "Scenarios/Grid/Content/Item/Detail");
        See("TrainingScenarioDetailModal/Close");
        Picture("detail_" + language);
        for (auto [way, window] : {std::pair("Goal", "TrainingScenarioGoalDescriptionModal/Close"),
                                   {"Boosts", "TrainingScenarioBoostSkillListModal/Close"}}) {
            Tap(std::string("TrainingScenarioDetailModal/") + way);
            See(window);
            // The brackets are needed because way is a C string: "_" + language makes a
            // std::string first, while way + "_" would add two pointers and not compile. The
            // result is for example Goal_ja.
            Picture(way + ("_" + language));
            Tap(window);
        }
        Tap("TrainingScenarioDetailModal/Pages");
        for (const char* number : {"1", "2", "3"}) {
            See("TutorialHowToPlayModal/Panel");
            Picture("lesson" + std::string(number) + "_" + language);
            // Compares the first character of the C string. Pages 1 and 2 are left with Next, and
            // page 3 with Close.
            Tap(*number == '3' ? "TutorialHowToPlayModal/Close" : "TutorialHowToPlayModal/Next");
        }
        Tap("TrainingScenarioDetailModal/Close");
    }
};

// The page begins at the last scenario, turns to the new one automatically, and a hand points to it.
TEST_F(TrainingScenarios, ShowTheOneThatHasJustOpened) {
    constexpr int64_t Square = 3, Storm = 4;
    BeginIn(SupportedLanguage::en, Square);
    User().ContentLockStatusData().UpdateHighlightingContentType(common_data::LockTargetContentType{410004});
    Tap("HomePage/Training");
    See("TrainingPreparationSelectionScenarioPage/Next");
    auto scenarios = World::Find<common_ui::UserTrainingScenarioScroll>();
    Run(tour->Until("the new scenario", [&] { return scenarios->FocusedItemData().Value()->MId() == Storm; }));
    See("TrainingPreparationSelectionScenarioPage/Opening");
    Run(Delay(600));
    Screen::SavePicture(testing::TempDir() + "training_scenarios_new.png");
}

class TrainingScenarioPage : public TrainingScenarios, public testing::WithParamInterface<SupportedLanguage> {};

TEST_P(TrainingScenarioPage, BeginsWhereThePlayerWasAndTellsAll) {
    constexpr int64_t Never = -1, Harbor = 1, Square = 3, Storm = 4;
    // The language also picks the kind of player: ja has no last scenario, and en was in Storm.
    bool isBeginner = GetParam() == SupportedLanguage::ja;
    BeginIn(GetParam(), isBeginner ? Never : Storm);
    Tap("HomePage/Training");
    Ref<SceneObject> next = ResultOf(tour->See("TrainingPreparationSelectionScenarioPage/Next"));
    auto canGoOn = [&] { return next->Get<common_ui::CommonButton>()->IsInteractableSelf(); };
    auto scenarios = World::Find<common_ui::UserTrainingScenarioScroll>();
    // Kept as a reference, so that later calls of Value() follow the page turns.
    const auto& focused = scenarios->FocusedItemData();
    // For the first training, a short scenario is selected.
    EXPECT_EQ(focused.Value()->MId(), isBeginner ? Square : Storm);
    EXPECT_EQ(canGoOn(), isBeginner);
    LookAround(isBeginner ? "ja" : "en");

    scenarios->NextPage();
    // After Square (3) comes Storm (4), and after Storm comes Harbor (1). In both runs the player
    // can't go on at Storm but can at the other scenario, so the expected value of canGoOn turns
    // over here.
    Run(tour->Until("the next scenario", [&] { return focused.Value()->MId() == (isBeginner ? Storm : Harbor); }));
    EXPECT_EQ(canGoOn(), !isBeginner);
    if (isBeginner) return;
    // Back leads to the chosen scenario.
    Tap("TrainingPreparationSelectionScenarioPage/Next");
    Tap("TrainingPreparationSelectionTrainingCharacterPage/Title/Back");
    See("TrainingPreparationSelectionScenarioPage/Next");
    // Searched again, since the page has been left in between. Harbor shows that the new choice
    // counts, and not the Storm from the save.
    EXPECT_EQ(World::Find<common_ui::UserTrainingScenarioScroll>()->FocusedItemData().Value()->MId(), Harbor);
}
INSTANTIATE_TEST_SUITE_P(Languages, TrainingScenarioPage, testing::Values(SupportedLanguage::ja, SupportedLanguage::en),
                         [](const auto& test) { return test.param == SupportedLanguage::ja ? "ja" : "en"; });

TEST_F(TrainingScenarios, FindRecommendedHelpersForEachBeginner) {
    using namespace common_data;
    BeginAtHome();
    auto reply = ResultOf(networking::TrainingGetFriendListAPI::ConnectAsync({}, {}));
    TrainingDeckCandidates candidates{.characters = User().PlainCharacterDataTable().DataList(),
                                      .sceneCards = User().SceneCardDataTable().DataList()};
    for (const auto& lent : reply.friendCharaList) candidates.friends.Add(New<UserPlainCharacterData>(lent));
    // Each of the player's characters is the trainee once, while the candidates stay the same.
    // EXPECT lets the loop go on after a failure, and the message then names the character's id.
    for (const auto& trainee : candidates.characters) {
        EXPECT_TRUE(FindRecommendedTrainingDeck(trainee, candidates).isComplete) << trainee->CharacterMId();
    }
}

}  // namespace app
