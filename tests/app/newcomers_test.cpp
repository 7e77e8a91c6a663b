/*
 * Follows players who have just left the tutorial: the team they are given, the decks recommended
 * to them, and the match of their first training. The fixture starts a server with a graduate of
 * the tutorial and opens a screen, but each test logs in by itself with BeginAtHome. The last test
 * doesn't ask the server for its match. It takes prepared replies from a settings file, builds the
 * training run from the first of them, and plays that battle to its end.
 */
#include "engine_core/common_data/characters/lent_characters.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/training_deck_auto_build.h"
#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/matches/versus_enemy_match_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/networking/recorded_replies.h"
#include "engine_core/pages/battle/stage/in_game_battle_footer_ui.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "engine_core/scenes/scene_type.h"
#include "platform/device/files.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"

namespace app {

class Newcomers : public PlayedGame {
protected:
    // The language belongs to the base class, so it is set in the body. BeginAtHome later writes
    // it into the saves, which means that it has to be set before.
    Newcomers() : PlayedGame({.beginner = sandbox::Beginner::Graduate}) {
        language = localizations::SupportedLanguage::en;
    }
    void SetUp() override { Screen::Open({.title = "Newcomer", .width = 540, .height = 960}); }
    void TearDown() override { Screen::Close(); }

    // Hides the inherited method and, unlike it, waits a fixed 1.2 seconds of the game's time, in
    // 12 frames of 0.1. Where something may still be loading, the tests call Settle first.
    static void Picture(const std::string& name) {
        for (int i = 0; i < 12; ++i) FrameLoop::RunFrame(0.1);
        Screen::SavePicture(testing::TempDir() + "newcomer_" + name + ".png");
    }
};

// A player who has skipped the tutorial finds a team, and a match that it can win.
TEST_F(Newcomers, PlayTheMatchesThatTheirTeamIsMadeFor) {
    BeginAtHome();
    Picture("home");
    auto team = User().FormationDeckEquipmentData().SelectedDeck();
    ASSERT_TRUE(team);
    EXPECT_FALSE(team->Formation().HasEmptySlot());
    // Accepts 8400 to 9000.
    EXPECT_NEAR(static_cast<double>(team->Formation().CalcTotalCombatPower()), 8700, 300);
    Run(GoToMatches(
        pages::VersusEnemyPageManager::MatchesOf({.group = New<common_data::VersusEnemyMatchGroupData>(1)})));
    See("VersusEnemyRegularMatchGroupPage/Teams/Grid/Item");
    Settle();
    Picture("matches");
}

// All cards of the deck are theirs, and lie in places that are open.
TEST_F(Newcomers, GetARecommendedDeckForEachTrainee) {
    BeginAtHome();
    common_data::TrainingDeckCandidates candidates{.characters = User().PlainCharacterDataTable().DataList(),
                                                   .sceneCards = User().SceneCardDataTable().DataList()};
    // Characters lent by others join the candidates as friends, and are the same for each trainee.
    for (const auto& lent : ResultOf(common_data::LoadLentCharacters({}))) candidates.friends.Add(lent.character);
    // Without this, the loop below would pass without having checked anybody.
    ASSERT_FALSE(candidates.characters.IsEmpty());
    for (const auto& trainee : candidates.characters) {
        EXPECT_TRUE(common_data::FindRecommendedTrainingDeck(trainee, candidates).isComplete)
            << trainee->CharacterMId();
    }
}

// The same input leads to the same match on every machine: the team falls behind, equalizes with the character's
// ability, and wins.
TEST_F(Newcomers, WinTheMatchOfTheirFirstTraining) {
    BeginAtHome();
    // Puts the player at the step of the tutorial to which this match belongs.
    User().TutorialStatusData().SetCurrentStep(common_data::FirstTutorialStep::TrainingInGame);
    const auto& profile = User().ProfileData();
    const std::string text = Files::ReadText("content/assets/Settings/Tutorials/700.replies.asset");
    auto replies = networking::RecordedReplies::For(text, profile.UMasterId(), "Ann");
    // Must be read before the replies are moved away below.
    auto run = New<common_data::TrainingProgressData>(
        ReadJson<networking::TrainingConfirmAPIResponse>(replies.front().reply.text));
    // Has to live until the end of the test, as the prepared replies are held only as long as this
    // object.
    ScopedHold prepared = networking::PrepareReplies(std::move(replies));
    scenes::SceneManager::LoadScene(scenes::SceneType::InGameSingleBattleScene,
                                    New<scenes::InGameSingleBattleSceneArgs>(run->battleData->clientData, run));
    Tap("InGameSingleBattleStartPage/KickOff");
    See("InGameSingleBattleProcessPage/Footer/Skip");
    // This match can't be skipped, so it has to be watched to its end.
    EXPECT_FALSE(World::Find<pages::InGameBattleFooterUI>()->skipButton->IsInteractable());
    // Raised from the usual 240, because the next step waits for a whole match.
    tour->patience = 300;
    See("InGameBattleResultPage/Next");
    const auto& data = in_games::BattleDataMediator::Instance();
    // The player's side comes first: two goals against one.
    EXPECT_EQ(data.score, (List<int32_t>{2, 1}));
    EXPECT_EQ(data.GetBattleTeamDisplayName(data.playerSide), "Ann");
    Settle();
    Picture("first_match");
    Tap("InGameBattleResultPage/Next");
    Run(tour->Until("the board", [] { return bool(World::Find<pages::TrainingRootPageManager>()); }));
    Settle();
    Picture("back_on_the_board");
}

}  // namespace app
