/*
 * Goes through the team editor, the uniforms and the choice of opponents, up to the first picture
 * of a match. The windows of the editor are first opened and closed without a change; only
 * OpenADoor applies a team, and it leaves the editor, which is why the chapter goes there twice.
 * At the end the time to the match's first picture is printed and the open match is cancelled.
 */
#include <fmt/format.h>

#include "app/tour/tour.h"
#include "engine_core/common_ui/formations/formation_deck_ui.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/ui/pointers.h"

namespace app {

namespace {

// Lets the game choose the best team, which unlocks something new.
Task<> OpenADoor(Tour& tour) {
    // The game's proposal has to be applied twice: first in the window, which puts it into the
    // editor, then on the editor's page, which asks for a confirmation.
    co_await tour.Tap("FormationDeckEditTopPage/Auto");
    co_await tour.Tap("FormationChangeConfirmationModal/Apply");
    co_await tour.Gone("FormationChangeConfirmationModal");
    co_await tour.Tap("FormationDeckEditTopPage/Apply");
    co_await tour.Tap("SystemConfirmationModal/First");
    co_await tour.Gone("SystemConfirmationModal");
    co_await tour.Tap("Footer/Home");
    // The text and the finger come one after the other, so they get a picture each. The finger
    // points on, and the touch that follows goes to the training.
    co_await tour.Show("HomePage/Unlocked/Text", "door_opens", 1400);
    co_await tour.Show("HomePage/Unlocked/Finger", "door_open");
    co_await tour.Tap("HomePage/Training");
    co_await tour.See("TrainingPreparationSelectionScenarioPage/Next");
}

}  // namespace

// Changes a team, then goes through all matches to the first picture of one.
CHAPTER(Teams) {
    co_await tour.BeginAtHome();
    // The chapter about trainings has turned this on.
    engine_core::save_data::LocalSaveManager::SaveData().LocalConfigData.inGameBattleData.isSkipBattle = false;
    co_await engine_core::GoToDeckEditor();
    co_await tour.Show("FormationDeckEditTopPage/Apply", "team");
    for (auto [button, window] : {std::pair("Formation", "FormationSettingModal"),
                                  {"Strategy", "StrategySelectModal"},
                                  {"Captain", "FormationDeckCaptainSettingModal"},
                                  {"Auto", "FormationChangeConfirmationModal"}}) {
        // The button's name is also part of the title: Captain gives the picture team_Captain.
        co_await tour.Tap(fmt::format("FormationDeckEditTopPage/{}", button));
        co_await tour.Show(fmt::format("{}/Close", window), fmt::format("team_{}", button));
        co_await tour.Tap(fmt::format("{}/Close", window));
        // The windows cover the editor's buttons, so each has to be gone before the next is
        // opened.
        co_await tour.Gone(window);
    }
    co_await OpenADoor(tour);
    co_await engine_core::GoToDeckEditor();
    co_await Delay(500);
    co_await tour.Tap("FormationDeckEditTopPage/Uniform");
    co_await tour.Show("UniformPage/Keeper", "team_uniforms");
    co_await tour.Tap("UniformPage/Other");
    // The keeper's uniform was already there before the touch, so this wait is over at once and
    // only the delay lets the change appear.
    co_await tour.Show("UniformPage/Keeper", "team_uniforms_worn");
    co_await tour.Tap("UniformPage/Keeper");
    co_await tour.Show("UniformSettingPage/Item", "team_uniform_choice");
    co_await tour.Tap("UniformSettingPage/Back");
    co_await tour.Tap("UniformPage/Back");
    Ref<SceneObject> teams = co_await tour.See("FormationDeckEditTopPage/Decks");
    auto player = teams->GetInChildren<engine_core::common_ui::FormationCharacterSlotUI>();
    // The slots are found by their type, and the first one below the decks is touched. The page is
    // already open, as See has just found the decks.
    co_await TestPointer::Tap(TestPointer::MiddleOf(player->Owner()));
    co_await tour.Show("FormationDeckEditSelectionPage/Item", "team_player");

    co_await engine_core::GoToMatches();
    co_await tour.Show("VersusEnemySelectionMatchGroupPage/Item", "matches");
    // Events come and go, but matches against the towns are always open.
    using engine_core::common_data::VersusEnemyMatchGroupData;
    // The result of Find is used without a check, so a regular group has to be among the open
    // ones.
    Ref<VersusEnemyMatchGroupData> towns = *VersusEnemyMatchGroupData::OpenOnes().Find(
        &VersusEnemyMatchGroupData::MatchType, engine_core::common_data::VersusEnemyMatchType::Regular);
    co_await engine_core::GoToMatches(engine_core::pages::VersusEnemyPageManager::MatchesOf({.group = towns}));
    co_await tour.Show("VersusEnemyRegularMatchGroupPage/Teams/Item", "opponents");
    co_await tour.Tap("VersusEnemyRegularMatchGroupPage/Teams/Item");
    co_await tour.Show("FormationTeamConfirmPage/Play", "before_match");
    // The clock starts before Tap, so the printed time includes the wait until the button stands
    // still: nine frames, or 0.15 s at 60 frames per second.
    double tap = tour.Seconds();
    co_await tour.Tap("FormationTeamConfirmPage/Play");
    co_await tour.See("InGameSingleBattleStartPage/KickOff");
    fmt::print("Start to the match's first picture: {:.2f} s\n", tour.Seconds() - tap);
    // Without this, the home page would always ask about the open match.
    co_await engine_core::networking::HuntCancelAPI::ConnectAsync({.score = 0}, {});
}

}  // namespace app
