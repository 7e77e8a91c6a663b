#include <sys/wait.h>

#include <csignal>
#include <regex>

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/training/training_auto_play.h"
#include "engine_core/common_ui/training/training_popup_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/pages/training/training_card_swap_ui.h"
#include "engine_core/pages/training/training_entrance.h"
#include "engine_core/pages/training/training_role_turn_action_page.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/pages/training_board/sugoroku_board_world_camera_controller.h"
#include "engine_core/pages/training_board/sugoroku_board_world_ui_manager.h"
#include "engine_core/utilities/camera_output_sender.h"
#include "platform/render/screen.h"
#include "platform/ui/label.h"
#include "platform/ui/pointers.h"
#include "sandbox/storage/part_store.h"
#include "tests/app/played_game.h"

namespace app {

using localizations::SupportedLanguage;

// A whole training as a player sees it. The pictures can be looked at.
class Training : public PlayedGame {
protected:
    explicit Training(const sandbox::ServerOptions& options = {}) : PlayedGame(options) {}
    void SetUp() override {
        Screen::Open({.title = "Training", .width = 540, .height = 960});
        BeginAtHome();
    }
    void TearDown() override { Screen::Close(); }
    void Rest() {
        for (int restingFrames = 0; restingFrames < 30; ++restingFrames) {
            Frame();
            bool isMoving = OrnSceneManager<>::IsAnyLoadingScene() || APIManager::Instance().IsConnecting() ||
                            apps::UIManager::Instance()->IsActiveTouchGuard();
            auto board = World::Find<pages::SugorokuBoardWorldUIManager>();
            isMoving = isMoving || (board && board->IsPerforming());
            // Each result waits for a touch.
            auto gain = World::Find<common_ui::TrainingPopupBase>();
            if (gain) TapIfThere(gain->nextButton->Owner());
            if (isMoving) restingFrames = 0;
        }
    }
    // Closes everything that only shows a message, beginning with windows.
    bool ReadOn() {
        static constexpr std::pair<const char*, const char*> Told[] = {
            {"SystemConfirmationModal", "First"},
            {"TrainingFestivalRewardModal", "Close"},
            {"TrainingMissionProgressModal", "Close"},
            {"CommunityFriendFollowModal", "Cancel"},
            {"TrainingEventAdvPrePerformancePage", "Everywhere"},
            {"TrainingBattlePreparationPage", "Play"},
            {"InGameBattleResultPage", "Next"},
            {"TrainingSectionResultPage", "Next"},
            {"FinalResultStatusPage", "Next"},
            {"FinalResultRankPage", "Next"},
            {"FinalResultFestivalScorePage", "Next"}};
        if (AnswerStory()) return true;
        for (const auto& [name, button] : Told) {
            // Some of these messages close automatically.
            if (TapIfThere(std::string(name) + "/" + button)) return true;
        }
        return false;
    }
    // The button that continues the training. Empty on the home page. Between two turns, there may be a scene that ends
    // by itself.
    std::string NextButton() {
        for (int32_t step = 0; step < 200; ++step) {
            Rest();
            if (ReadOn()) continue;
            if (World::Find<pages::TrainingCardSwapUI>()) return "Swap/Panel/Keep";
            if (World::Find<pages::TrainingRoleTurnActionPage>()) return "Bar/Go";
            if (Pointers::Find("HomePage")) return "";
        }
        throw InvalidOperationError("Nothing leads on in the training");
    }
    // Continues the training as after a restart.
    static Task<> ComeBack() {
        auto run = co_await networking::TrainingConfirmAPI::ConnectAsync({}, {});
        co_await pages::ResumeTrainingAsync(run, {});
    }
    // What the training's log tells.
    static std::vector<std::string> Log() {
        std::vector<std::string> lines;
        for (const auto& said : adv::TessaroAdvManager::Instance()->MessageLogs()) lines.push_back(said.message);
        return lines;
    }
    static void Picture(const std::string& name) {
        Screen::SavePicture(testing::TempDir() + "training_" + name + ".png");
    }
};

// Plays a whole training in the shortest scenario. After each step the game is interrupted, and then shows the same
// state again.
TEST_F(Training, LeadsFromHomeToANewCharacter) {
    auto& trained = User().TrainedCharacterDataTable();
    int32_t count = trained.DataList().Count();
    Save::SaveData().LocalConfigData.inGameBattleData.isSkipBattle = true;
    Run(tour->BeginTraining());
    std::string next = NextButton();
    for (int32_t step = 0; !next.empty(); ++step) {
        ASSERT_LT(step, 100);
        if (step < 2) Picture(std::to_string(step));
        const auto told = Log();
        Run(ComeBack());
        ASSERT_EQ(NextButton(), next);
        // Who continues in the first turn hears its opening talks again.
        if (step > 0) EXPECT_EQ(Log(), told);
        auto board = World::Find<pages::SugorokuBoardWorldCameraController>();
        ASSERT_TRUE(board->cameraOutputSender->AttachedCamera()->IsEnabled());
        Tap(next);
        next = NextButton();
    }
    See("HomePage/Club");
    EXPECT_EQ(trained.DataList().Count(), count + 1);
}

// The parameters are the language, and whether the automatic play stops for choices of cards and for good hands.
class TrainingByItself : public Training, public testing::WithParamInterface<std::pair<SupportedLanguage, bool>> {
protected:
    TrainingByItself() { language = GetParam().first; }
    static bool IsWritten(const std::string& text) {
        return World::FindAll<Label>().Any([&](const auto& label) { return label->Text() == text; });
    }
    // Whether the player has to choose a card. False if the game does that automatically.
    static bool HasChoice(const pages::TrainingRootPageManager& run) {
        const auto& place = run.LatestProgressData()->boardData.sugorokuBoardData.mapData->CurrentPieceData();
        return World::Find<pages::TrainingCardSwapUI>() && place && place->ExistsMultipleBoardCards();
    }
};

// The player holds GO once, and again after each stop. Otherwise he only has to touch messages.
TEST_P(TrainingByItself, PlaysOnAndStopsWhereTheSettingsSay) {
    const bool stops = GetParam().second;
    auto& options = Save::SaveData().LocalConfigData;
    options.trainingData.playSpeedMode = 2;
    options.trainingData.isDisableAutoModeOnHighRankHand = options.trainingData.isDisableAutoModeOnSelectCard = stops;
    options.inGameBattleData.isSkipBattle = true;
    const auto& texts = Texts().Training();
    int32_t choices = 0, runs = 0;
    auto play = [&] {
        Run(tour->BeginTraining());
        Hold(NextButton());
        for (int32_t frame = 0; !Pointers::Find("HomePage"); ++frame) {
            ASSERT_LT(frame, 20000);
            Frame();
            if (frame % 60 == 0) ReadOn();
            auto run = World::Find<pages::TrainingRootPageManager>();
            if (!run || !run->LatestProgressData()) continue;
            if (run->AutoPlay().IsOn().Value()) {
                EXPECT_FALSE(stops && HasChoice(*run));
                continue;
            }
            bool isForChoice = IsWritten(texts.AutoOffCardSelect());
            EXPECT_TRUE(isForChoice || IsWritten(texts.AutoOffHigherRole()));
            choices += isForChoice;
            std::string next = NextButton();
            if (next == "Swap/Panel/Keep") {
                EXPECT_TRUE(HasChoice(*run));
                Tap(next);
                next = NextButton();
            }
            if (!next.empty()) Hold(next);
        }
    };
    // In some trainings, the character never reaches a choice.
    do play();
    while (stops && choices == 0 && ++runs < 4 && !HasFatalFailure());
    EXPECT_EQ(choices > 0, stops);
}

INSTANTIATE_TEST_SUITE_P(, TrainingByItself,
                         testing::Values(std::pair(SupportedLanguage::ja, false),
                                         std::pair(SupportedLanguage::en, true)));

// The hand has five characters with five different practices.
TEST_P(TrainingByItself, StopsForAGreatHandIfTheSettingsSaySo) {
    const bool stops = GetParam().second;
    Save::SaveData().LocalConfigData.trainingData.isDisableAutoModeOnHighRankHand = stops;
    Run(tour->BeginTraining());
    ASSERT_EQ(NextButton(), "Bar/Go");
    auto run = ResultOf(networking::TrainingConfirmAPI::ConnectAsync({}, {}));
    for (int64_t i = 0; i < run.pending.handList.Count(); ++i) {
        networking::TrainingCard& card = run.pending.handList[i];
        card.mTrainingCardId = 101 + 100 * i;
        card.practiceType = i;
        card.mCharaId = run.pending.supportDetailList[i].mCharaId;
    }
    auto& save = Save::SaveData().TrainingSaveData;
    save.SetAutoRollDiceOn(true);
    save.isNeedAutoModeCancelCheck = true;
    Run(pages::ResumeTrainingAsync(run, {}));
    for (int32_t frame = 0; save.isNeedAutoModeCancelCheck; ++frame) {
        ASSERT_LT(frame, 2000);
        Frame();
        if (frame % 60 == 0) ReadOn();
    }
    Frame();
    EXPECT_EQ(World::Find<pages::TrainingRootPageManager>()->AutoPlay().IsOn().Value(), !stops);
}

// The server refuses the request without a message. The player keeps his dice, and can make the exchange later.
TEST_F(Training, GoesOnAfterARefusal) {
    auto refuse = [this] { server.Add({.path = "training/progress", .code = sandbox::ErrorCode::Silent}); };
    Run(tour->BeginTraining());
    ASSERT_EQ(NextButton(), "Bar/Go");
    refuse();
    Tap("Bar/Go");
    std::string next = NextButton();
    for (int32_t step = 0; next != "Swap/Panel/Keep"; ++step, next = NextButton()) {
        ASSERT_EQ(next, "Bar/Go");
        ASSERT_LT(step, 10);
        Tap(next);
    }
    refuse();
    Tap(next);
    Tap("HomePage/Training");
    Tap("SystemConfirmationModal/Third");
    EXPECT_EQ(NextButton(), "Swap/Panel/Keep");
}

TEST_F(Training, IsLeftAndBegunAgainFromItsMenu) {
    auto leave = [this](const std::string& way) {
        ASSERT_EQ(NextButton(), "Bar/Go");
        Tap("Bar/Menu");
        Tap("TrainingPageMenuModal/Ways/" + way);
    };
    // The last training was played automatically.
    Save::SaveData().TrainingSaveData.SetAutoRollDiceOn(true);
    Run(tour->BeginTraining());
    ASSERT_EQ(NextButton(), "Bar/Go");
    EXPECT_FALSE(World::Find<pages::TrainingRootPageManager>()->AutoPlay().IsOn().Value());
    leave("Interrupt");
    Tap("HomePage/Training");
    Tap("SystemConfirmationModal/Third");
    leave("Again");
    Tap("TrainingTryAgainModal/Start");
    Hold("SystemConfirmationModal/Second");
    ASSERT_EQ(NextButton(), "Bar/Go");
    // The last turn before a goal.
    auto run = ResultOf(networking::TrainingConfirmAPI::ConnectAsync({}, {}));
    for (networking::TrainingGoal& goal : run.pending.goalList) goal.restTurnCount = 0;
    Run(pages::ResumeTrainingAsync(run, {}));
    leave("Abort");
    Hold("SystemConfirmationModal/Second");
    See("HomePage/Training");
}

// The character who has just been trained may have taken the last place.
TEST_F(Training, BeginsAgainOnlyWithRoomForWhoWillBeTrained) {
    Run(tour->BeginTraining());
    ASSERT_EQ(NextButton(), "Bar/Go");
    networking::AppAPIResponseBase owned;
    owned.itemContainer = networking::NativeApiItemContainer();
    for (int64_t i = 1; i <= Tables().ConfigMaster().FindUserTrainedCharacterCountMax(); ++i)
        owned.itemContainer->charaVariable.Add({.id = i, .mCharaId = 10012001});
    User().UpdateFromEveryReply(owned);
    Detach(World::Find<pages::TrainingRootPageManager>()->OpenTryAgainModalAsync({}));
    Tap("SystemConfirmationModal/Second");
    See("TrainedCharacterSellPage");
}

// A game in its own process, which may be killed in the middle of a step. The next process continues with the data that
// the phone and the server have stored.
class TrainingLife : public Training {
public:
    // The moment at which the game is killed after the player has touched a button.
    enum Death { BeforeTheRequest, BeforeTheAnswer, AfterTheAnswer, None };

    static pid_t Begin(const std::string& folder, const std::string& server, Death death) {
        pid_t game = fork();
        if (game != 0) return game;
        setenv(FolderName, folder.c_str(), 1);
        setenv(ServerName, server.c_str(), 1);
        setenv(DeathName, std::to_string(death).c_str(), 1);
        for (const char* share : {"GTEST_TOTAL_SHARDS", "GTEST_SHARD_INDEX"}) unsetenv(share);
        execl("/proc/self/exe", "game", "--gtest_filter=TrainingLife.*", "--gtest_also_run_disabled_tests", nullptr);
        std::abort();
    }
    static int EndOf(pid_t game) {
        int status = 0;
        waitpid(game, &status, 0);
        return status;
    }

protected:
    static constexpr const char *FolderName = "TRAINING_LIFE_FOLDER", *ServerName = "TRAINING_LIFE_SERVER",
                                *DeathName = "TRAINING_LIFE_DEATH";

    TrainingLife() {
        // The killed process can't delete its folders.
        Files::DeleteFolder(folders.Path(""));
        Files::SetFolders(Kept("persistent"), Kept("temporary"));
        apps::AppEnvironment::UseServer(std::getenv(ServerName));
    }
    static std::string Kept(const std::string& name) { return Files::Join(std::getenv(FolderName), name); }
    void SetUp() override {
        if (!Files::Exists(Kept("begun"))) {
            BeginAtHome();
            Screen::Open({.title = "Training", .width = 54, .height = 96});
            Run(tour->BeginTraining());
            Screen::Close();
            Files::Write(Kept("begun"), "");
        } else {
            StartGame();
            Tap("LoginPage/LoginButton");
            ComeHome();
            Tap("HomePage/Training");
            Tap("SystemConfirmationModal/Third");
        }
        Save::SaveData().LocalConfigData.inGameBattleData.isSkipBattle = true;
    }

    // Whether a touch makes the game send a request. If it doesn't, the touch has only changed the screen.
    static bool Asks(Task<> touch) {
        constexpr int32_t FramesOfAnExchange = 90;
        for (int32_t frames = 0; frames < FramesOfAnExchange; frames += touch.IsDone()) {
            if (APIManager::Instance().IsConnecting()) return true;
            Frame();
        }
        return false;
    }
    // Rolls the die, or exchanges a card. The first touch on a card may only select it.
    void TakeStep(const std::string& next) {
        const std::string touched = next == "Bar/Go" ? next : "Swap/Panel/Hand/One/Card";
        if (!Asks(tour->Tap(touched))) EXPECT_TRUE(Asks(tour->Tap(touched)));
    }
    void Die(Death death, const std::string& next) {
        if (death == BeforeTheRequest) {
            Tap(next);
        } else {
            TakeStep(next);
            // The server needs some time for the request.
            std::this_thread::sleep_for(std::chrono::milliseconds(200));
        }
        for (int32_t frames = death == AfterTheAnswer ? 40 : 0; frames > 0; --frames) Frame();
        raise(SIGKILL);
    }
};

TEST_F(TrainingLife, DISABLED_PlaysOn) {
    const auto death = static_cast<Death>(std::atoi(std::getenv(DeathName)));
    for (std::string next = NextButton(); !next.empty(); next = NextButton()) {
        death == None ? TakeStep(next) : Die(death, next);
    }
    See("HomePage/Club");
}

// Everything that the server stores about its only player, except for times and data that a login changes.
static std::map<std::string, std::string> PossessionsAt(const std::string& folder) {
    static const std::regex Date(R"(\d{4}-\d\d-\d\d \d\d:\d\d:\d\d)");
    std::map<std::string, std::string> parts;
    const sandbox::PartStore players(folder + "/players/players.db");
    const sandbox::PartStore::Names names = players.All();
    for (const std::string& name : names.at(100001))
        parts[name] = std::regex_replace(players.Read(100001, name), Date, "");
    for (const char* name : {"account", "calls"}) parts.erase(name);
    return parts;
}

TEST(TrainingLives, EndWithTheSameCharacterHoweverOftenTheGameIsKilled) {
    OwnFolders folders;
    struct Player {
        explicit Player(const std::string& folder) : folder(folder) {
            server.emplace(sandbox::ServerOptions{.dataFolder = folder + "/server"});
        }
        pid_t Begin(TrainingLife::Death death) const { return TrainingLife::Begin(folder, server->Address(), death); }
        std::map<std::string, std::string> Possessions() {
            server.reset();
            return PossessionsAt(folder + "/server");
        }
        std::string folder;
        std::optional<sandbox::Server> server;
    } patient(folders.Path("patient")), unlucky(folders.Path("unlucky"));

    pid_t unbroken = patient.Begin(TrainingLife::None);
    // Twice each kind, so that a roll and a card are interrupted.
    for (int32_t life = 0; life < 2 * TrainingLife::None; ++life) {
        auto death = static_cast<TrainingLife::Death>(life % TrainingLife::None);
        EXPECT_TRUE(WIFSIGNALED(TrainingLife::EndOf(unlucky.Begin(death))));
    }
    EXPECT_EQ(TrainingLife::EndOf(unlucky.Begin(TrainingLife::None)), 0);
    EXPECT_EQ(TrainingLife::EndOf(unbroken), 0);
    auto possessions = patient.Possessions();
    EXPECT_GT(possessions.size(), 10u);
    EXPECT_THAT(unlucky.Possessions(), testing::ContainerEq(possessions));
}

}  // namespace app
