#include "app/with_tools/server_window.h"
#include "engine_core/common_ui/training/training_auto_play.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "platform/device/files.h"
#include "platform/render/screen.h"
#include "platform/ui/input.h"
#include "platform/ui/pointers.h"
#include "tests/app/played_game.h"
#include "tools/debug/debug_endpoints.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/debug_save_data.h"
#include "tools/debug/dice_endpoint.h"
#include "tools/debug/overlay.h"

namespace tools::debug {
namespace {

using Kind = WindowEvent::Kind;

// Opens all windows of the debug menu above the home page of a player who owns everything. PICTURES=DIR saves pictures
// of them.
class Windows : public app::PlayedGame {
protected:
    Windows() : PlayedGame({.beginner = sandbox::Beginner::Veteran}) {
        Screen::Open({.title = "Tools", .width = 540, .height = 960});
        language = engine_core::localizations::SupportedLanguage::en;
        app::with_tools::ShowServer(server);
        BeginAtHome();
    }
    ~Windows() override {
        for (const std::string& title : DebugMenu::Titles()) DebugMenu::Close(title);
        // A story that ends now opens the menu again.
        Frames(3);
        DebugMenu::SetOpen(false);
        Screen::Close();
    }
    static void Frames(int count) {
        for (int i = 0; i < count; ++i) Frame();
    }
    static void Press(const std::string& key) {
        Input::Add({.kind = Kind::KeyDown, .key = key});
        Input::Add({.kind = Kind::KeyUp, .key = key});
        Frames(5);
    }
    static void Type(const std::string& text) {
        Input::Add({.kind = Kind::Text, .text = text});
        Frames(5);
    }
    static void Touch(Vector2 place) {
        Input::Add({.kind = Kind::PointerDown, .position = place});
        Frames(3);
        Input::Add({.kind = Kind::PointerUp, .position = place});
        Frames(3);
    }
    static void Picture(const std::string& name) {
        if (const char* folder = std::getenv("PICTURES")) Screen::SavePicture(Files::Join(folder, name + ".png"));
    }
};

TEST_F(Windows, OpenAndShowWhatIsThere) {
    for (const std::string& title : DebugMenu::Titles()) {
        DebugMenu::Open(title);
        Frames(10);
        // Selects the first entry of the list.
        Touch({200, 960 - 150});
        Press("Down");
        Frames(200);
        Picture("window_" + title);
        if (title == "Characters") {
            Touch({150, 960 - 340});
            Frames(200);
            Picture("window_appearance");
        }
        DebugMenu::Close(title);
    }
}

TEST_F(Windows, PlayStoriesInPlaceOfTheHomePage) {
    auto isMenuOpen = [] { return DebugMenu::IsOpen(); };
    auto chooseFirst = [] {
        Frames(5);
        Touch({200, 960 - 108});
    };
    DebugMenu::Open("Stories");
    Frames(5);
    Touch({200, 960 - 86});
    Type("first_evening");
    chooseFirst();
    Run(tour->Until("a choice", [this] { return AnswerStory() && Pointers::Find("Choices/Item"); }));
    EXPECT_FALSE(isMenuOpen());
    EXPECT_FALSE(Pointers::Find("HomePage"));
    // It begins anew.
    Press("F1");
    chooseFirst();
    Run(tour->Gone("Choices/Item"));
    See("Screen/Message");
    EXPECT_FALSE(isMenuOpen());
    EXPECT_EQ(World::Find<engine_core::adv::TessaroAdvManager>()->MessageLogs().Count(), 1);
    Picture("window_story");
    Run(tour->Until("the end", [&] { return !AnswerStory() && isMenuOpen(); }));
    EXPECT_TRUE(Pointers::Find("HomePage"));

    chooseFirst();
    See("Screen/Message");
    engine_core::apps::AppManager::ReturnToTitle();
    See("LoginPage/LoginButton");
    EXPECT_TRUE(isMenuOpen());
}

TEST_F(Windows, AskTheServerWhatOnlyBuildersAsk) {
    server.TakeRequests();
    auto reply = networking::DebugTrainingTrustExpTestAPI::ConnectAsync({.mCharaId = 5}, {});
    while (!reply.IsDone()) Frame();
    EXPECT_TRUE(reply.Result().levelProgressList.IsEmpty());
    EXPECT_TRUE(server.TakeRequests().Any([](const auto& path) { return path == "debug/trainingTrustExpTest"; }));
    EXPECT_EQ(std::ranges::count_if(networking::Endpoint::All(),
                                    [](const auto* endpoint) { return endpoint->path.starts_with("debug/"); }),
              31);
}

TEST_F(Windows, OpenTheEndOfARunAndItsBoard) {
    DebugMenu::Open("Board and runs");
    Frames(5);
    Touch({150, 960 - 52});
    See("FinalResultStatusPage/Buttons/Next");
    Frames(60);
    Touch({200, 960 - 125});
    Press("Down");
    Picture("window_board");
}

TEST_F(Windows, TellWhatLiesAheadInARunThatPlaysItself) {
    DebugSave().TrainingSaveData.CurrentAutoTrainingMode = DebugAutoTrainingMode::AutoUntilFinalResult;
    Run(tour->BeginTraining());
    using engine_core::pages::TrainingRootPageManager;
    while (!TrainingRootPageManager::ExistsInstance() || !TrainingRootPageManager::Instance()->LatestProgressData()) {
        Frame();
    }
    Frames(5);
    EXPECT_EQ(Clock::TimeScale(), 8);
    DebugMenu::Open("Board and runs");
    Frames(200);
    Touch({200, 960 - 125});
    Press("Down");
    Picture("window_board");
    // A good hand of cards ends it, and it begins again in the next frame.
    Run(tour->Until("the automatic play", [] {
        return TrainingRootPageManager::ExistsInstance() &&
               TrainingRootPageManager::Instance()->AutoPlay().IsOn().Value();
    }));
    DebugMenu::Close("Board and runs");

    // The automatic play can also stop at this point. After that, the tester plays at the usual speed.
    DebugSave().TrainingSaveData.CurrentAutoTrainingMode = DebugAutoTrainingMode::AutoUntilBattlePreparation;
    Run(tour->Until("the first match", [] { return !DebugSave().TrainingSaveData.EnabledAutoMode(); }));
    EXPECT_EQ(CurrentPage(), "TrainingBattlePreparationPage");
    EXPECT_EQ(Clock::TimeScale(), 1);
}

TEST_F(Windows, ChangeARunThatIsOpen) {
    DebugSave().EnabledAutoOpenTrainingPage = true;
    SaveDebugSave();
    EndGame();
    StartGame();
    See("TrainingPreparationSelectionScenarioPage/Next");
    DebugSave().EnabledAutoOpenTrainingPage = false;
    Tap("Footer/Home");
    Run(tour->BeginTraining());
    Run(tour->GoOnTo("Bar/Go", "run"));
    ResultOf(networking::ToolsSetDiceAPI::ConnectAsync({.valueList = {6, 5}}, {}));
    auto run = ResultOf(networking::TrainingConfirmAPI::ConnectAsync({}, {}));
    EXPECT_EQ(run.pending.cardDiceList.First().valueList, (List<int64_t>{6, 5}));

    DebugMenu::Open("Event of a run");
    Frames(5);
    Touch({118, 960 - 437});
    DebugMenu::SetOpen(false);
    Run(tour->GoOnTo("EventResultInstructionSkillPage", "event"));
}

TEST_F(Windows, PlayAnySceneOfAMatchThatEndsAsItShould) {
    DebugSave().ForceBattleResult = static_cast<int32_t>(in_games::BattleResultType::Lose);
    DebugMenu::Open("Scenes of a match");
    Frames(5);
    Picture("window_no_match");
    Touch({120, 960 - 70});  // begin one
    DebugMenu::SetOpen(false);
    Tap("InGameSingleBattleStartPage/KickOff");
    See("InGameSingleBattleProcessPage/Log");
    DebugMenu::Open("Scenes of a match");
    Frames(5);
    Touch({150, 960 - 150});
    Frames(10);
    EXPECT_FALSE(DebugMenu::IsOpen());
    Picture("window_scene");
    Run(tour->Until("the end of the scene", [] { return DebugMenu::IsOpen(); }));
    DebugMenu::SetOpen(false);
    // The match has waited meanwhile.
    Tap("InGameSingleBattleProcessPage/Footer/Skip");
    Tap("SystemConfirmationModal/Second");
    See("InGameBattleResultPage/Next");
    EXPECT_EQ(in_games::BattleDataMediator::Instance().GetBattleResult(), in_games::BattleResultType::Lose);
    DebugSave().ForceBattleResult = 0;
}

TEST_F(Windows, PlayADrawThatTheServerDoesNotKnow) {
    DebugSave().GachaAlwaysNew = true;
    DebugMenu::Open("Draws");
    Frames(5);
    Touch({100, 960 - 87});
    Frames(60);
    Picture("window_draws");
    Touch({100, 960 - 369 - 50});  // the first chance time
    See("GachaResultRushUI/Hint");
    Frames(30);
    Tap("GachaResultRushUI/Everywhere");
    Frames(30);
    Touch({100, 960 - 203 - 50});
    Touch({103, 960 - 340 - 50});
    for (int touch = 0; touch < 3; ++touch) Tap("Films/Everywhere");
    Tap("Single/Everywhere");
    See("Plate/Name");
    EXPECT_FALSE(DebugMenu::IsOpen());
    // The first touch leads to the character's words, and the second one ends the film.
    for (int touch = 0; touch < 2; ++touch) {
        Tap("Films/Everywhere");
        Frames(30);
    }
    See("Rush/Hint");
    Frames(30);
    Tap("Rush/Everywhere");
    Run(tour->ReadIntroduction(2));
    See("Buttons/Back");
    Frames(30);
    Picture("window_drawn");
    EXPECT_FALSE(Pointers::Find("GachaResultPage/Draw"));
    Tap("Buttons/Back");
    while (!DebugMenu::IsOpen()) Frame();
    EXPECT_EQ(CurrentPage(), "HomePage");

    // The result can be kept without the server, even if it could be drawn again.
    Touch({100, 960 - 161});
    Touch({103, 960 - 391});
    while (!Pointers::Find("GachaResultPage/Finish", true)) {
        for (const char* way : {"Films/Everywhere", "Single/Everywhere", "Rush/Everywhere"}) {
            TapIfThere(way);
        }
        Frames(20);
    }
    Picture("window_drawn_again");
    Tap("GachaResultPage/Finish");
    Tap("Buttons/Back");
    while (!DebugMenu::IsOpen()) Frame();
}

}  // namespace
}  // namespace tools::debug
