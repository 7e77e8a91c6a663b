/*
 * Drives the tutorial's touch guide over a real confirmation window, with simulated taps and
 * frames. A test opens the question with Ask(), lets Lead() highlight the first button, then taps
 * and watches two tasks: the answer of the window and the step of the guide. A tap can reach the
 * window, end the step, or do neither, depending on the action's flags.
 */
#include "engine_core/common_ui/modals/introductions.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/pages/tutorial/tutorial_manager.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::pages {
namespace {

// A window with two buttons. The first one is highlighted.
class TutorialGuideTest : public GameScreenTest {
protected:
    void SetUp() override {
        GameScreenTest::SetUp();
        guide = TutorialManager::Instance()->guide;
    }
    void TearDown() override {
        // The guide comes from the shared TutorialManager instance, so a test has to finish its
        // step or the guard would reach into the next one.
        EXPECT_FALSE(guide->IsGuarding());
        guide = nullptr;
        GameScreenTest::TearDown();
    }
    // Returns a task that is still pending. Its value is the index of the tapped button, so "Yes"
    // gives 0.
    Task<Optional<int32_t>> Ask() {
        Task<Optional<int32_t>> answer =
            common_ui::Choose({.title = "Polish", .content = "Now?", .buttons = {{"Yes"}, {"No"}}}, {});
        Until([this] { return ui->modalManager->GetTopModalWindow() && !ui->IsActiveTouchGuard(); });
        Frames(60);
        return answer;
    }
    void TapOn(const char* text) { Tap(ButtonOf(*ui->modalManager, text)); }
    Task<> Lead(TutorialAction action) {
        // Overwrites whatever touch the caller has set; only the other fields of the action count.
        action.touch = "SystemConfirmationModal/First";
        Task<> led = guide->LeadAsync(action, "This one!", {});
        Frames(10);
        EXPECT_TRUE(guide->IsGuarding());
        return led;
    }

    Ref<TutorialGuideUI> guide;
};

TEST_F(TutorialGuideTest, OnlyWhatGlowsCanBeTouched) {
    Task<Optional<int32_t>> answer = Ask();
    Task<> led = Lead({});
    TapOn("No");
    Frames(30);
    EXPECT_FALSE(answer.IsDone());
    TapOn("Yes");
    EXPECT_EQ(Run(answer), 0);
    Run(led);
}

TEST_F(TutorialGuideTest, ATouchThatEndsTheStepIsTheTutorialsAlone) {
    Task<Optional<int32_t>> answer = Ask();
    Task<> led = Lead({.endsStep = true});
    TapOn("Yes");
    Run(led);
    // The step is over, but the window has not seen the tap. The answer needs a second one.
    Frames(30);
    EXPECT_FALSE(answer.IsDone());
    TapOn("Yes");
    EXPECT_EQ(Run(answer), 0);
}

// A short touch does nothing, and neither does the click that follows the long one.
TEST_F(TutorialGuideTest, WhatIsToBeHeldIsHeld) {
    Task<Optional<int32_t>> answer = Ask();
    Task<> led = Lead({.isHeld = true});
    TapOn("Yes");
    Frames(30);
    EXPECT_FALSE(led.IsDone());
    Task<> held = TestPointer::Hold(TestPointer::MiddleOf(ButtonOf(*ui->modalManager, "Yes")), 0.8);
    Run(held);
    Run(led);
    Frames(30);
    EXPECT_FALSE(answer.IsDone());
    TapOn("Yes");
    Run(answer);
}

TEST_F(TutorialGuideTest, NobodyIsStuckWithoutAnythingToTouch) {
    Task<> led = guide->LeadAsync({.touch = "HomePage/NotThere"}, "", {});
    Frames(60);
    EXPECT_TRUE(guide->IsGuarding());
    // The path matches nothing. After 60 frames the guide still waits, and 360 frames later it has
    // given up by itself.
    Frames(6 * 60);
    EXPECT_TRUE(led.IsDone());
}

// Another window has opened. The player can close it, and then the same button is highlighted again.
TEST_F(TutorialGuideTest, AWindowInBetweenCanBeClosed) {
    Task<Optional<int32_t>> answer = Ask();
    Task<> led = Lead({});
    Task<> told = common_ui::OpenImageModalAsync("img_introduction_pushnotice_1", false, {});
    Until([] { return Pointers::Find("SystemImageModal/Close", true); });
    // Long enough for the guide to let go of the screen, while the step itself stays open for
    // later.
    Frames(10 * 60);
    EXPECT_FALSE(guide->IsGuarding());
    Tap(*Pointers::Find("SystemImageModal/Close"));
    Run(told);
    Frames(90);
    EXPECT_TRUE(guide->IsGuarding());
    TapOn("Yes");
    EXPECT_EQ(Run(answer), 0);
    Run(led);
}

}  // namespace
}  // namespace engine_core::pages
