#include "engine_core/common_ui/modals/introductions.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/pages/tutorial/feature_introductions.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/render/screen.h"
#include "platform/text/string_tables.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::common_ui {
namespace {

class IntroductionsTest : public GameScreenTest {
protected:
    void SetUp() override {
        Screen::Open({.title = "Introductions", .width = 540, .height = 960});
        GameScreenTest::SetUp();
        StringTables::SelectLocale("en");
    }
    void TearDown() override {
        StringTables::SelectLocale("ja");
        GameScreenTest::TearDown();
        Screen::Close();
    }
    void SeeWindow(const char* picture) {
        Until([&] { return ui->modalManager->GetTopModalWindow() && !ui->IsActiveTouchGuard(); });
        Frames(40);
        Screen::SavePicture(testing::TempDir() + picture);
    }
    void TapNext(const char* text) {
        Tap(ButtonOf(*ui->modalManager, text));
        Frames(40);
    }
};

TEST_F(IntroductionsTest, PicturesFollowEachOther) {
    Task<> introduction = OpenIntroductionModalAsync(Introduction::Scenecard, {});
    for (auto [title, button] :
         {std::pair("What Are Scene Cards?", "Next"), std::pair("Add Them to Your Deck", "Close")}) {
        SeeWindow("introduction.png");
        EXPECT_EQ(ui->modalManager->GetTopModalWindow()->GetInChildren<Label>()->Text(), title);
        TapNext(button);
    }
    Run(introduction);
    constexpr int64_t UnknownScenario = 99;
    Run(OpenScenarioDetailModalAsync(UnknownScenario, "", {}, {}));
    EXPECT_TRUE(ui->modalManager->ModalStack().IsEmpty());
}

TEST_F(IntroductionsTest, PagesAreLeafedThroughToTheEnd) {
    Task<> help = OpenHowToPlayModalAsync("[\"Meet the rivals.\", \"Win, and rise.\"]", "[3, 15]; 7", "", {});
    SeeWindow("how_to_play_1.png");
    TapNext("Next");
    SeeWindow("how_to_play_2.png");
    TapNext("Next");
    TapNext("Close");
    Run(help);

    // If there is nothing to show, the window can still be closed.
    help = OpenHowToPlayModalAsync("no list", "", "gvg", {});
    SeeWindow("how_to_play_nothing.png");
    TapNext("Close");
    Run(help);
}

TEST_F(IntroductionsTest, PlayersSeeThemOnce) {
    save_data::LocalSaveManager::SaveData().TutorialSaveData = {};
    Task<> introduction = pages::OpenCharacterLibraryTutorialAsync({});
    SeeWindow("introduction.png");
    TapNext("Close");
    Run(introduction);
    EXPECT_TRUE(pages::OpenCharacterLibraryTutorialAsync({}).IsDone());
    // This content is still locked.
    EXPECT_TRUE(pages::OpenLockContentModalAsync(common_data::LockTargetContentType::DeckEnhancement, {}).IsDone());
}

}  // namespace
}  // namespace engine_core::common_ui
