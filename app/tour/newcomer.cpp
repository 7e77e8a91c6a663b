/*
 * Leads a new player from the choice of a language through the first questions and the tutorial.
 * Between the parts worth a picture, GoOnAfter reports steps as finished and logs in again, so
 * that the game goes on with a later step. The steps have to be reported in the tutorial's order,
 * and each wait after a login names the first thing that the next step shows.
 */
#include "app/tour/tour.h"
#include "engine_core/apps/app_manager.h"
#include "engine_core/common_data/users/first_tutorial_step.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/pages/battle/stage/in_game_activate_ability_ui.h"
#include "platform/data/text.h"
#include "platform/ui/pointers.h"

namespace app {

using namespace engine_core;
using common_data::FirstTutorialStep;

namespace {

// Marks steps of the tutorial as finished. To play them would take a quarter of an hour.
Task<> GoOnAfter(Tour& tour, List<int64_t> steps) {
    networking::UserSaveFinishedTutorialAPIPost post;
    post.tutorialNumberList = std::move(steps);
    // The server has to know of the finished steps before the game returns to the title, because
    // the new login depends on what is saved there.
    co_await networking::UserSaveFinishedTutorialAPI::ConnectAsync(post, {});
    apps::AppManager::ReturnToTitle();
    co_await tour.Tap("LoginPage/LoginButton");
}

// Three things have to be true in the same frame: the ability's page exists, its slider accepts
// input, and the swipe can be reached by a touch. The first alone would be too early for the
// picture.
bool HasToPush() {
    auto ability = World::Find<pages::InGameActivateAbilityUI>();
    return ability && ability->toActivateSlider->IsInteractable() && Pointers::Find("Ability/Card/Swipe", true);
}

}  // namespace

// A new player's first hour: he touches whatever glows.
CHAPTER(Newcomer) {
    tour.patience = 240;  // long enough for a match at its usual speed
    // The buttons are named with underscores, so a language written as zh-Hant is looked for as
    // zh_Hant.
    co_await tour.Tap("LanguageSelectModal/" + ReplaceAll(tour.language, "-", "_"));
    co_await tour.Tap("LanguageSelectModal/Apply");
    co_await tour.Tap("SystemConfirmationModal/Second");
    co_await tour.Tap("OpMovieUI/Skip");
    co_await tour.Tap("LoginPage/LoginButton");
    co_await tour.AnswerFirstQuestions();

    // The next question uses a window of the same name as the last one answered. Without this
    // wait, the picture could still show the old window.
    co_await tour.Gone("SystemConfirmationModal");
    co_await tour.Show("SystemConfirmationModal/Second", "tutorial_question");
    co_await tour.Tap("SystemConfirmationModal/Second");
    co_await tour.Tap("TutorialInputUserDataModal/Name");
    // The touch on the field comes first, since the typed text carries no target of its own.
    co_await tour.Type("Robin");
    co_await tour.SavePicture("tutorial_name");
    co_await tour.Tap("TutorialInputUserDataModal/Decide");
    co_await tour.Show("UserIconChangeModal/Apply", "tutorial_face");
    co_await tour.Tap("UserIconChangeModal/Apply");
    co_await tour.Tap("UserRegionSelectModal/Decide");
    co_await tour.Tap("SystemConfirmationModal/Second");

    co_await tour.Show("Screen/Message", "tutorial_ferry", 5000);
    co_await GoOnAfter(tour, {FirstTutorialStep::WorldBuildingAdv, FirstTutorialStep::TrainingIntroAdv});
    co_await tour.Show("Guide/Ring", "tutorial_home");
    co_await GoOnAfter(tour, {FirstTutorialStep::TrainingDeck});
    co_await tour.GoOnTo("Swap/Panel/Hand/Three/Card", "tutorial");
    co_await tour.Show("Guide/Ring", "tutorial_exchange");
    co_await GoOnAfter(tour, {FirstTutorialStep::TrainingSugoroku});
    co_await tour.GoOnTo("InGameSingleBattleProcessPage/Footer/Log", "tutorial");
    while (!HasToPush()) {
        // A frame passes in every round, even if there are no words to touch, so that the game can
        // move on.
        co_await NextFrame();
        if (Ref<SceneObject> words = Pointers::Find("Guide/Words"))
            co_await TestPointer::Tap(TestPointer::MiddleOf(*words));
    }
    co_await Delay(700);
    co_await tour.SavePicture("tutorial_push");
    co_await GoOnAfter(tour, {FirstTutorialStep::TrainingInGame, FirstTutorialStep::VersusEnemyIntroAdv});
    co_await tour.GoOnTo("FormationDeckEditTopPage/Apply", "tutorial");
    co_await tour.Show("Guide/Ring", "tutorial_team");
    co_await GoOnAfter(tour, {FirstTutorialStep::VersusEnemyDeck, FirstTutorialStep::VersusEnemy,
                              FirstTutorialStep::VersusEnemyInGame, FirstTutorialStep::CharacterEnhancement});
    co_await tour.Show("Screen/Message", "tutorial_pier", 5000);
}

}  // namespace app
