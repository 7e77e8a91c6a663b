#include <sys/wait.h>

#include <csignal>

#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/training/training_popup_base.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/pages/training/training_card_swap_ui.h"
#include "engine_core/pages/training/training_entrance.h"
#include "engine_core/pages/training/training_role_turn_action_page.h"
#include "engine_core/pages/training/training_section_goal_ui.h"
#include "engine_core/pages/training_board/sugoroku_board_world_ui_manager.h"
#include "platform/render/screen.h"
#include "platform/ui/pointers.h"
#include "tests/app/played_game.h"

namespace app {

// A whole run as a player sees it, with pictures to look at.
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
            // Each gain waits for a touch.
            auto gain = World::Find<common_ui::TrainingPopupBase>();
            if (gain) Run(TestPointer::Tap(TestPointer::MiddleOf(gain->nextButton->Owner())));
            if (isMoving) restingFrames = 0;
        }
    }
    static bool IsShown(const std::string& name) {
        bool isShown = false;
        World::VisitRoots([&](const SceneObject& root) {
            root.Visit(false, [&](const SceneObject& object) {
                isShown |= object.Name() == name;
                return !isShown;
            });
            return !isShown;
        });
        return isShown;
    }
    // What only tells something, windows first.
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
        auto story = World::Find<adv::TessaroAdvManager>();
        if (story && story->IsPlaying()) {
            auto goal = World::Find<pages::TrainingSectionGoalUI>();
            auto choice = World::Find<adv::TessaroAdvChoiceButton>();
            if (goal) {
                Run(TestPointer::Tap(TestPointer::MiddleOf(goal->nextButton->Owner())));
            } else if (choice) {
                Run(TestPointer::Tap(TestPointer::MiddleOf(choice->Owner())));
            } else {
                Run(story->SkipAsync({}));
            }
            return true;
        }
        for (const auto& [name, button] : Told) {
            if (!IsShown(name)) continue;
            Tap(std::string(name) + "/" + button);
            return true;
        }
        return false;
    }
    // What leads on in the run; nothing at home. Between two turns may lie a show that goes by itself.
    std::string NextButton() {
        for (int32_t step = 0; step < 200; ++step) {
            Rest();
            if (ReadOn()) continue;
            if (World::Find<pages::TrainingCardSwapUI>()) return "Swap/Panel/Keep";
            if (World::Find<pages::TrainingRoleTurnActionPage>()) return "Bar/Go";
            if (IsShown("HomePage")) return "";
        }
        throw InvalidOperationError("Nothing leads on in the training");
    }
    // As who had closed the game.
    static Task<> ComeBack() {
        auto run = co_await networking::TrainingConfirmAPI::ConnectAsync({}, {});
        co_await pages::ResumeTrainingAsync(run, {});
    }
    static void Picture(const std::string& name) {
        Screen::SavePicture(testing::TempDir() + "training_" + name + ".png");
    }
};

// A whole run in the shortest scenario. He who is interrupted after each step finds the same as before.
TEST_F(Training, LeadsFromHomeToANewCharacter) {
    auto& trained = User().TrainedCharacterDataTable();
    int32_t count = trained.DataList().Count();
    Save::SaveData().LocalConfigData.inGameBattleData.isSkipBattle = true;
    Run(tour->BeginTraining());
    std::string next = NextButton();
    for (int32_t step = 0; !next.empty(); ++step) {
        ASSERT_LT(step, 100);
        if (step < 2) Picture(std::to_string(step));
        Run(ComeBack());
        ASSERT_EQ(NextButton(), next);
        Tap(next);
        next = NextButton();
    }
    See("HomePage/Club");
    EXPECT_EQ(trained.DataList().Count(), count + 1);
}

// GO is held once; after that only what tells something waits for a touch.
TEST_F(Training, PlaysByItself) {
    auto& options = Save::SaveData().LocalConfigData;
    options.trainingData = {
        .playSpeedMode = 2, .isDisableAutoModeOnHighRankHand = false, .isDisableAutoModeOnSelectCard = false};
    options.inGameBattleData.isSkipBattle = true;
    Run(tour->BeginTraining());
    Hold(NextButton());
    for (int32_t frame = 0; !IsShown("HomePage"); ++frame) {
        ASSERT_LT(frame, 20000);
        Frame();
        if (frame % 60 == 0) ReadOn();
    }
}

// The server refuses without a word: he keeps his dice, and an exchange can be made later.
TEST_F(Training, GoesOnAfterARefusal) {
    auto refuse = [this] { server.Add({.path = "training/progress", .code = 92601}); };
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
    Run(tour->BeginTraining());
    leave("Interrupt");
    Tap("HomePage/Training");
    Tap("SystemConfirmationModal/Third");
    leave("Again");
    Tap("TrainingTryAgainModal/Start");
    Tap("SystemConfirmationModal/Second");
    leave("Abort");
    Hold("SystemConfirmationModal/Second");
    See("HomePage/Training");
}

// A game in a process of its own, until somebody kills it. The next one goes on with what the server and the phone have
// kept.
class TrainingLife : public Training {
protected:
    static constexpr const char* FolderName = "TRAINING_LIFE_FOLDER";

    TrainingLife() : Training({.dataFolder = Kept("server")}) {
        Files::SetFolders(Kept("persistent"), Kept("temporary"));
    }
    void SetUp() override {
        isFirst = !Files::Exists(Kept("characters"));
        if (isFirst) return Training::SetUp();
        Screen::Open({.title = "Training", .width = 540, .height = 960});
        StartGame();
        Tap("LoginPage/LoginButton");
        ComeHome();
    }
    static std::string Kept(const std::string& name) { return Files::Join(std::getenv(FolderName), name); }

    bool isFirst = false;

public:
    // Ends well if the run does.
    static int Live(const std::string& folder, int32_t steps) {
        pid_t game = fork();
        if (game == 0) {
            setenv(FolderName, folder.c_str(), 1);
            for (const char* share : {"GTEST_TOTAL_SHARDS", "GTEST_SHARD_INDEX"}) unsetenv(share);
            execl("/proc/self/exe", "game", "--gtest_filter=TrainingLife.*", "--gtest_also_run_disabled_tests",
                  nullptr);
        }
        int status = 0;
        const std::string reached = Files::Join(folder, std::to_string(steps));
        while (waitpid(game, &status, WNOHANG) == 0) {
            if (Files::Exists(reached)) kill(game, SIGKILL);
            usleep(10000);
        }
        return status;
    }
};

TEST_F(TrainingLife, DISABLED_PlaysOn) {
    auto& trained = User().TrainedCharacterDataTable();
    if (isFirst) {
        Files::Write(Kept("characters"), std::to_string(trained.DataList().Count()));
        Run(tour->BeginTraining());
    } else {
        Tap("HomePage/Training");
        Tap("SystemConfirmationModal/Third");
    }
    Save::SaveData().LocalConfigData.inGameBattleData.isSkipBattle = true;
    int32_t steps = 0;
    for (std::string next = NextButton(); !next.empty(); next = NextButton()) {
        Tap(next);
        Files::Write(Kept(std::to_string(++steps)), "");
    }
    See("HomePage/Club");
    EXPECT_EQ(std::to_string(trained.DataList().Count() - 1), Files::ReadText(Kept("characters")));
}

// In the middle of a roll, of an exchange, of whatever follows them.
TEST(TrainingLives, EndWithOneCharacterHoweverOftenTheGameIsKilled) {
    OwnFolders folders;
    for (int32_t steps : {1, 2, 3}) {
        EXPECT_TRUE(WIFSIGNALED(TrainingLife::Live(folders.Path(""), steps)));
        for (int32_t step = 1; step <= steps; ++step) Files::Delete(folders.Path(std::to_string(step)));
    }
    EXPECT_EQ(TrainingLife::Live(folders.Path(""), 1000), 0);
}

}  // namespace app
