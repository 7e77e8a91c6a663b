/*
 * Opens questions, notices, error windows, toasts and loading signs on a running game screen and
 * checks how they follow, cover and outlive each other. Most steps start a task, let frames pass
 * until a window is ready, tap a button by its text and then wait for the answer. The modal
 * manager's stack, its background and the touch guard show whether something was left behind. One
 * fixture adds a log listener for failures, and another opens a real screen and saves pictures.
 */
#include "engine_core/addressables/addressable_utility.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/animation/animator.h"
#include "platform/render/screen.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::common_ui {
namespace {

const SystemConfirmationModalArgs question = {
    .title = "Resume training",
    .content =
        "Your training run was interrupted. Do you want to go on where you left off? If you delete the data, "
        "the player's growth in this run is lost.",
    .caution = "Deleted data can't be restored.",
    .buttons = {{"Home"}, {"Delete", ConfirmationLook::Negative}, {"Resume", ConfirmationLook::Positive}}};

class WindowsTest : public GameScreenTest {
protected:
    Ref<ModalWindow> OpenQuestion() { return Run(OpenWindow<SystemConfirmationModal>(question)); }
    void TearDown() override {
        // No test may leave the touch guard on. Holds that are local to a test body are already
        // released here, because the body has returned.
        Frames(5);
        EXPECT_FALSE(ui->IsActiveTouchGuard());
        GameScreenTest::TearDown();
    }
};

TEST_F(WindowsTest, AQuestionEndsWithTheButtonThatWasTouched) {
    Task<Optional<int32_t>> answer = Choose(question, {});
    while (!ui->modalManager->GetTopModalWindow()) Frames(1);
    Frames(3);
    // This touch is too early, because the window is still opening.
    Tap(ButtonOf(*ui->modalManager, "Delete"));
    // By now the window has opened, and the early touch must not have counted as an answer.
    Frames(30);
    EXPECT_FALSE(answer.IsDone());
    Tap(ButtonOf(*ui->modalManager, "Resume"));
    // The answer is the button's position in the list: Home is 0, Delete is 1 and Resume is 2.
    EXPECT_EQ(Run(answer), 2);
    Frames(2);
    EXPECT_FALSE(ui->modalManager->modalBackground->IsActiveSelf());
}

TEST_F(WindowsTest, AWindowWithoutAnAnswerOutlivesWhoOpenedIt) {
    // The notice has to come first. It leaves the stack empty, while the article stays in it and
    // would be counted in a following round.
    for (bool answers : {true, false}) {
        CancellationSource opener;
        Task<> wait = answers ? Tell({.content = "Done"}, opener.Token())
                              : Open<SystemArticleModal>({.title = "Help", .content = "Read this."}, opener.Token());
        // Cancelling before the window is fully open would test a different case.
        Until([&] {
            Ref<ModalWindow> top = ui->modalManager->GetTopModalWindow();
            return top && top->State() == ModalState::Opened;
        });
        opener.Cancel();
        Frames(60);
        EXPECT_TRUE(wait.IsDone());
        // Both waits end with the opener, but only the notice closes with it. The article stays
        // for the player to read.
        EXPECT_EQ(ui->modalManager->ModalStack().Count(), answers ? 0 : 1);
    }
    ui->modalManager->RemoveAllModalWindow();
}

TEST_F(WindowsTest, QuestionsFollowEachOtherWithoutTheWindowBelow) {
    Ref<ModalWindow> below = OpenQuestion();
    bool wasBelowSeen = false;
    for (const char* text : {"Yes", "Really"}) {
        Task<bool> answer = Confirm({.yes = text}, {});
        while (ui->modalManager->ModalStack().Count() < 2) {
            Frames(1);
            // Only the second question is watched, since the window below may still be visible
            // while the first one opens. The comparison uses a std::string because two char
            // pointers would compare addresses.
            wasBelowSeen |= text == std::string("Really") && below->Owner().IsActiveSelf();
        }
        Frames(60);
        EXPECT_FALSE(below->Owner().IsActiveSelf());
        Tap(ButtonOf(*ui->modalManager, text));
        // The next round asks at once after this answer, and the window below must not flash up
        // between the two questions.
        EXPECT_TRUE(Run(answer));
    }
    EXPECT_FALSE(wasBelowSeen);
    Frames(60);
    EXPECT_TRUE(below->Owner().IsActiveSelf());
    EXPECT_EQ(ui->modalManager->ModalStack().Count(), 1);
}

// This happens if a button leads from one window to the next.
TEST_F(WindowsTest, ANoticeTakesTheWindowsAlongThatAreDone) {
    Ref<ModalWindow> menu = OpenQuestion();
    for (int i = 0; i < 2; ++i) OpenQuestion();
    // The function picks the windows that close together with the notice: both questions, but not
    // the menu. It holds menu by reference, so menu has to live until the notice is done.
    Task<> notice =
        Tell({.close = "Done", .takesAlong = [&](ModalWindow& window) { return &window != menu.get(); }}, {});
    while (ui->modalManager->ModalStack().Count() < 4) Frames(1);
    Frames(60);
    Tap(ButtonOf(*ui->modalManager, "Done"));
    Run(notice);
    Frames(60);
    EXPECT_EQ(ui->modalManager->GetTopModalWindow(), menu);
    EXPECT_TRUE(menu->Owner().IsActiveSelf());
}

TEST_F(WindowsTest, AWindowClosesWhileTheNextOneCoversIt) {
    Ref<ModalWindow> first = OpenQuestion();
    Task<Ref<ModalWindow>> opening = OpenWindow<SystemConfirmationModal>(question);
    // The first window is told to close while the second one is still opening, so both transitions
    // overlap.
    first->Close();
    Ref<ModalWindow> next = Run(opening);
    Run(first->WaitCloseAsync());
    EXPECT_EQ(next->State(), ModalState::Opened);
    // Only the first window may leave the stack. The background belongs to whatever is still open,
    // so it has to stay as well.
    EXPECT_THAT(ui->modalManager->ModalStack(), testing::ElementsAre(next->ModalId()));
    EXPECT_TRUE(ui->modalManager->modalBackground->IsActiveSelf());
}

TEST_F(WindowsTest, AnErrorAboveAllOthersCanBeClosedWhileTheGameWaits) {
    // The loading sign turns on the touch guard, which blocks ordinary windows. The error goes to
    // the front stack, and its button is therefore looked up in frontModalManager.
    ScopedHold loading = ui->OpenSmallLoadingUI();
    bool wasCalled = false;
    Ref<ModalWindow> window = Run(OpenWindow<SystemErrorModal>({.titleText = "Error",
                                                                .errorText = "The connection failed.",
                                                                .buttonText = "Close",
                                                                .onClickButton = [&] { wasCalled = true; }},
                                                               {.stack = WindowStack::Front}));
    // No caution was given, so its part of the layout is hidden.
    EXPECT_FALSE(window->Owner().Find("Panel/Body/Caution")->IsActiveSelf());
    Tap(ButtonOf(*ui->frontModalManager, "Close"));
    Run(window->WaitCloseAsync());
    EXPECT_TRUE(wasCalled);
}

// The content may be older than the game. A mistake in it must not end the game.
class FailuresTest : public WindowsTest {
protected:
    void SetUp() override {
        WindowsTest::SetUp();
        // Set after the base class has set up the game, and taken back in TearDown, because this
        // handler is static and would stay for later tests.
        AddressableManager::SetOnOperationError(addressables::AddressableUtility::OnOperationError);
        listener = Log::AddListener([this](const LogLine& line) {
            // An exception would lead to the title.
            EXPECT_NE(line.kind, LogKind::Exception) << line.text;
            lines += line.text + "\n";
        });
    }
    void TearDown() override {
        // Whatever failed before, an ordinary window must still open. The listener is still there,
        // so an exception in this step counts too.
        Ref<ModalWindow> next = OpenQuestion();
        EXPECT_EQ(next->State(), ModalState::Opened);
        // The listener holds a pointer to this fixture and must be gone before the fixture is.
        Log::RemoveListener(listener);
        AddressableManager::SetOnOperationError({});
        WindowsTest::TearDown();
    }
    // Hands over the lines and leaves the string empty, so that each call tells only what is new.
    std::string TakeLines() { return std::exchange(lines, {}); }

private:
    int listener = 0;
    std::string lines;
};

TEST_F(FailuresTest, AWindowThatIsMissingOrCantOpenIsNamedAndLeavesNothing) {
    for (const auto& [name, type] : NamesOf(ModalType()).All()) {
        // The text in the box is an argument that no window expects, so windows that exist can
        // fail as well as those that are missing.
        Task<Ref<ModalWindow>> window = ui->modalManager->OpenModalAsync(ModalType(type), Box("what none takes"));
        Until([&] { return window.IsDone(); });
        // The failure is asked for first, since a failed task has no result to read.
        bool isOpen = !window.Failure() && window.Result()->State() == ModalState::Opened;
        // The two must agree: a window that opened isn't named in the log, and one that didn't
        // open is.
        EXPECT_EQ(TakeLines().find(name) == std::string::npos, isOpen) << name;
        ui->modalManager->RemoveAllModalWindow();
        Frames(2);
        EXPECT_FALSE(ui->IsActiveTouchGuard()) << name;
        EXPECT_FALSE(ui->modalManager->modalBackground->IsActiveSelf()) << name;
    }
}

TEST_F(FailuresTest, WhatIsMissingIsNamedInTheLog) {
    Detach(ui->toastManager->OpenAndCloseToastAsync(static_cast<ToastType>(77), {}));
    Ref<SceneObject> object = SceneObject::CreateRectangle("Picture");
    Ref<CommonAddressableAssetImage> picture = object->Add<CommonAddressableAssetImage>();
    picture->targetImage = object->Add<Image>();
    // Hidden before the load, so that a failed load can be seen to leave it hidden.
    object->SetActive(false);
    EXPECT_FALSE(Run(picture->SetAddressAsync("Sprites/nowhere.png", {})));
    EXPECT_FALSE(object->IsActiveSelf()) << "A load shows nothing that its layout hides";
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Button, "Sfx_Nowhere");
    // The window now has an empty controller, so its transitions are missing.
    Ref<ModalWindow> window = OpenQuestion();
    window->Get<Animator>()->SetController(SceneObject::Create("Controller")->Add<AnimatorController>());
    // Run returns only when the task has ended, so this also shows that closing gets to its end
    // without them.
    Run(window->CloseAsync());
    Frames(30);
    std::string lines = TakeLines();
    for (const char* name : {"77", "Sprites/nowhere.png", "Sfx_Nowhere", "SystemConfirmationModal"}) {
        EXPECT_THAT(lines, testing::HasSubstr(name));
    }
}

TEST_F(WindowsTest, ToastsGoByThemselves) {
    ui->toastManager->ShowMessage("The settings were saved.");
    while (ui->toastManager->Count() == 0) Frames(1);
    // The toast is still there after 100 frames and gone after 160, without a touch.
    Frames(100);
    EXPECT_EQ(ui->toastManager->Count(), 1);
    Frames(60);
    EXPECT_EQ(ui->toastManager->Count(), 0);
}

TEST_F(WindowsTest, LoadingSignsAndCoversStayWhileAnybodyHoldsThem) {
    ScopedHold first = ui->OpenSmallLoadingUI();
    {
        ScopedHold second = ui->OpenSmallLoadingUI();
        Frames(30);
    }
    // The second hold ended with its block, but the first one still keeps the sign up.
    Frames(30);
    EXPECT_TRUE(ui->smallLoadingUI->Owner().IsActiveSelf());
    // Assigning an empty hold releases the one that was kept.
    first = {};
    Frames(30);
    EXPECT_TRUE(ui->IsScreenTransitionClosed());

    Run(ui->OpenScreenTransitionUIAsync(true));
    EXPECT_FALSE(ui->IsScreenTransitionClosed());
    EXPECT_FALSE(ui->IsActiveTouchGuard());
    Run(ui->CloseScreenTransitionUIAsync(true));
    Frames(30);
    EXPECT_TRUE(ui->IsScreenTransitionClosed());

    first = ui->OpenSmallLoadingUI();
    Detach(ui->OpenScreenTransitionUIAsync(false));
    Frames(5);
    // The reset comes while a sign is held and a cover is half open, and it has to clear both.
    ui->ResetTouchGuardAndLoading();
    Frames(30);
    EXPECT_TRUE(ui->IsScreenTransitionClosed());
    EXPECT_FALSE(ui->IsActiveTouchGuard());
    // The reset has already ended this hold. If its release still lowered a count, the count would
    // be -1, the next hold would only bring it to 0, and the guard would stay off.
    first = {};
    ScopedHold next = ui->OpenSmallLoadingUI();
    Frames(2);
    EXPECT_TRUE(ui->IsActiveTouchGuard());
}

TEST_F(WindowsTest, ADownloadThatFollowsAnotherKeepsItsPanel) {
    Run(ui->ShowDownloadingAsync({}));
    ui->HideDownloading();
    // Shown again right after hiding, so the end of the first hiding must not take away the panel
    // of the second download.
    Run(ui->ShowDownloadingAsync({}));
    Frames(60);
    EXPECT_TRUE(ui->downloadingUI->Owner().IsActiveInHierarchy());
    ui->HideDownloading();
    Frames(60);
    EXPECT_FALSE(ui->downloadingUI->Owner().IsActiveInHierarchy());
}

// The pictures are saved, so that people can look at them.
class WindowPictures : public WindowsTest {
protected:
    void SetUp() override {
        // The screen is opened before the base class sets up the game, and closed only after the
        // base class has taken it down.
        Screen::Open({.title = "Windows", .width = 540, .height = 960});
        WindowsTest::SetUp();
    }
    void TearDown() override {
        WindowsTest::TearDown();
        Screen::Close();
    }
    static void Save(const char* name) {
        // Gives windows and toasts time to finish their opening before the picture is taken.
        Frames(40);
        Screen::SavePicture(testing::TempDir() + name + ".png");
    }
};

TEST_F(WindowPictures, AreReadable) {
    ui->toastManager->ShowMessage("The settings were saved.");
    OpenQuestion();
    Save("window_question");
    Ref<Label> message = ui->modalManager->GetTopModalWindow()->Owner().Find("Panel/Body/Message")->Get<Label>();
    // The message must be as high as its text wants, or lines would be cut off. One unit is
    // allowed for rounding: a wanted height of 120 passes with 119.
    EXPECT_GE(message->Rectangle().Size().y, message->WantedSize(Axis::Vertical).preferred - 1);
    ui->modalManager->RemoveAllModalWindow();

    SystemConfirmationModalArgs longQuestion = question;
    // The text ends up in the window 21 times, once from the copy and 20 times from the loop, to
    // show how a text that is far too long looks.
    for (int32_t i = 0; i < 20; ++i) longQuestion.content += " " + question.content;
    Run(OpenWindow<SystemConfirmationModal>(longQuestion));
    Save("window_long_question");
    ui->modalManager->RemoveAllModalWindow();

    Run(ui->ShowDownloadingAsync({}));
    ui->SetDownloadingProgress(0.42f);
    // The hold keeps the sign in the picture and is released when the test body ends, before
    // TearDown checks the guard.
    ScopedHold loading = ui->OpenSmallLoadingUI();
    Save("window_download");
}

}  // namespace
}  // namespace engine_core::common_ui
