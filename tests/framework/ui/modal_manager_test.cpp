/*
 * Checks the stack of modal windows: opening, covering, closing and removing them, and what
 * happens when a step fails or hangs. The windows write their hooks into a shared list, and one
 * chosen hook can be made to throw. The manager under test creates its windows from templates made
 * on the spot, and can be told to keep questions loading. Opens wait in a queue and go on frame by
 * frame, so the tests run the frames themselves and can act while an open is half done.
 */
#include "framework/ui/modal_manager.h"

#include <gmock/gmock.h>

#include "platform/loop/frame_loop.h"

namespace framework {
namespace {

using testing::ElementsAre;

std::vector<std::string> events;
// Holds an event such as "Question open", and the hook that has just written this event throws.
std::string failing;

// The names also become the names of the window objects, and so appear in the events. Missing
// stands for a window whose resource can't be loaded.
ENUM(Modals, Menu, Question, Missing)

class TellingWindow : public ModalWindow {
protected:
    // Writes the event before it waits, so a hook that fails is still seen in the list. The
    // failure comes a frame later, when the manager is already waiting for the hook.
    Task<> Tell(const char* hook) {
        std::string event = Owner().Name() + " " + hook;
        events.push_back(event);
        co_await NextFrame();
        if (event == failing) throw InvalidOperationError(event);
    }
    Task<> OnPreOpen() override { return Tell("pre-open"); }
    Task<> OnOpen() override { return Tell("open"); }
    Task<> OnPreClose() override { return Tell("pre-close"); }
    Task<> OnClosed() override {
        events.push_back("closed");
        co_return;
    }
};

class Windows : public ModalManager<Modals> {
public:
    Windows() {
        // Called once for each open. The fixture checks at the end that no guard is left, so an
        // open has to give its guard back however it ends.
        onLoading = [this](const std::string&) { return guard.Take(); };
    }
    Holds guard;
    bool isSlow = false;  // whether questions take long to open

protected:
    // Looks at isSlow again in each frame, so a test can let a hanging load go on by resetting it.
    Task<Ref<ModalWindow>> OnLoadModalResource(Modals modal) override {
        while (isSlow && modal == Modals::Question) co_await NextFrame();
        if (modal == Modals::Missing) co_return nullptr;
        original = SceneObject::CreateTemplate(std::string(NameOf(modal)));
        original->SetActive(false);
        co_return original->Add<TellingWindow>();
    }

private:
    Ref<SceneObject> original;
};

class ModalManagerTest : public testing::Test {
protected:
    ModalManagerTest() {
        events.clear();
        failing.clear();
        windows = SceneObject::Create("Windows")->Add<Windows>();
        windows->modalBackground = SceneObject::Create("Background", &windows->Owner());
        windows->modalBackground->SetActive(false);
    }
    ~ModalManagerTest() override {
        // Holds for the failed and cancelled opens too, since this runs after every test.
        EXPECT_FALSE(windows->guard.AreAny());
        windows = nullptr;
        World::DestroyScene(true);
    }

    static void Frames(int32_t count = 10) {
        for (int32_t i = 0; i < count; ++i) FrameLoop::RunFrame(1.0 / 60);
    }
    template <class T>
    static T Run(Task<T> task) {
        // Stops as soon as the task is done, so a test can look at the state at exactly that
        // moment. Frames goes on for a fixed number instead, to let later steps finish.
        for (int frame = 0; frame < 30 && !task.IsDone(); ++frame) FrameLoop::RunFrame(1.0 / 60);
        return task.Result();
    }
    Ref<ModalWindow> Open(Modals modal, ModalOptions options = ModalOptions::None) {
        return Run(windows->OpenModalAsync(modal, {}, options));
    }
    // A window without an object counts as not shown, and so does one whose parent is inactive.
    static bool IsShown(const Ref<ModalWindow>& window) { return window && window->Owner().IsActiveInHierarchy(); }

    Ref<Windows> windows;
};

TEST_F(ModalManagerTest, AWindowCoversTheOneBelowUntilItCloses) {
    Ref<ModalWindow> menu = Open(Modals::Menu);
    Ref<ModalWindow> question = Open(Modals::Question);
    // Empties the list while comparing it, so that the next comparison starts afresh. The covered
    // menu gets its pre-close but not its closed event, because it stays on the stack.
    EXPECT_THAT(std::exchange(events, {}),
                ElementsAre("Menu pre-open", "Menu open", "Menu pre-close", "Question pre-open", "Question open"));
    EXPECT_EQ(menu->State(), ModalState::Deactive);
    EXPECT_FALSE(IsShown(menu));
    EXPECT_TRUE(windows->modalBackground->IsActiveSelf());

    Task<Ref<Object>> answer = question->WaitCloseAsync();
    question->SetCloseParameter(false);
    // The last value set before closing is the one that the waiting caller receives.
    question->SetCloseParameter(true);
    question->Close([] { events.push_back("completed"); });
    EXPECT_TRUE(*Unbox<bool>(Run(answer)));
    // The caller continues before the window below appears again, so he can open the next one.
    EXPECT_FALSE(IsShown(menu));
    Frames();
    // The menu gets its open hook again, but no second pre-open. The callback given to Close runs
    // after that, later than the caller who waits for the answer.
    EXPECT_THAT(std::exchange(events, {}), ElementsAre("Question pre-close", "Menu open", "completed", "closed"));
    EXPECT_TRUE(IsShown(menu));

    Run(menu->CloseAsync());
    EXPECT_FALSE(windows->modalBackground->IsActiveSelf());
    EXPECT_THAT(windows->ModalStack(), ElementsAre());
}

TEST_F(ModalManagerTest, OptionsKeepTheOneBelowOrHideTheNewOne) {
    Ref<ModalWindow> menu = Open(Modals::Menu);
    Ref<ModalWindow> above = Open(Modals::Question, ModalOptions::KeepFrontModal);
    EXPECT_TRUE(IsShown(menu));
    events.clear();
    Run(above->CloseAsync());
    // The menu was never covered, so closing the window above it calls none of its hooks.
    EXPECT_THAT(std::exchange(events, {}), ElementsAre("Question pre-close", "closed"));

    Ref<ModalWindow> hidden = Open(Modals::Question, ModalOptions::KeepFrontModal | ModalOptions::OpenInHidden);
    EXPECT_EQ(hidden->State(), ModalState::Deactive);
    EXPECT_FALSE(IsShown(hidden));
    EXPECT_TRUE(IsShown(menu));
}

TEST_F(ModalManagerTest, OpensWaitForEachOther) {
    Task<Ref<ModalWindow>> first = windows->OpenModalAsync(Modals::Menu);
    Task<Ref<ModalWindow>> second = windows->OpenModalAsync(Modals::Question);
    // The second open shows as loading at once, even though it still waits for the first.
    EXPECT_EQ(windows->guard.Count(), 2);
    Frames();
    EXPECT_EQ(first.Result()->ModalId(), 1);
    EXPECT_EQ(second.Result()->ModalId(), 2);
    EXPECT_THAT(events,
                ElementsAre("Menu pre-open", "Menu open", "Menu pre-close", "Question pre-open", "Question open"));
}

// Whatever fails, the next window can open, no caller waits forever, and the window below appears again.
TEST_F(ModalManagerTest, AFailedOpenBringsTheWindowBelowBack) {
    Ref<ModalWindow> menu = Open(Modals::Menu);
    // Without a resource there is no window to return, so the open throws. If a hook fails, the
    // caller gets the window in the state OpenError, and waiting for it ends with no result.
    EXPECT_THROW(Open(Modals::Missing), Error);
    EXPECT_TRUE(IsShown(menu));
    for (const char* hook : {"Question pre-open", "Question open"}) {
        failing = hook;
        Ref<ModalWindow> question = Open(Modals::Question);
        EXPECT_EQ(question->State(), ModalState::OpenError) << hook;
        EXPECT_FALSE(Run(question->WaitCloseAsync())) << hook;
        Frames();
        EXPECT_TRUE(IsShown(menu)) << hook;
        EXPECT_EQ(windows->GetTopModalWindow(), menu) << hook;
    }
    // Now the window below fails when it is brought back. The one who closes gets the exception,
    // but the one who waits must still be released.
    failing = "Menu open";
    Ref<ModalWindow> question = Open(Modals::Question);
    Task<Ref<Object>> wait = question->WaitCloseAsync();
    EXPECT_THROW(Run(question->CloseAsync()), InvalidOperationError);
    Run(wait);
}

TEST_F(ModalManagerTest, WhatOpensWhileAllAreRemovedNeverShows) {
    Ref<ModalWindow> menu = Open(Modals::Menu);
    Task<Ref<Object>> wait = menu->WaitCloseAsync();
    windows->isSlow = true;
    Task<Ref<ModalWindow>> question = windows->OpenModalAsync(Modals::Question);
    Frames();
    windows->RemoveAllModalWindow();
    // The next window can open at once.
    windows->isSlow = false;
    Ref<ModalWindow> next = Open(Modals::Menu);
    // The load could finish after the removal, but its window belongs to a stack that is gone, so
    // the open is cancelled.
    EXPECT_THROW(Run(question), CancelledError);
    Run(wait);
    EXPECT_TRUE(IsShown(next));
    EXPECT_EQ(windows->ModalStack().Count(), 1);
}

// Here the second open hasn't begun to load and is still in the queue. The removal has to reach it
// there as well.
TEST_F(ModalManagerTest, WhatWaitsWhileAllAreRemovedNeverShows) {
    windows->isSlow = true;
    Task<Ref<ModalWindow>> first = windows->OpenModalAsync(Modals::Question);
    Task<Ref<ModalWindow>> second = windows->OpenModalAsync(Modals::Menu);
    Frames();
    windows->RemoveAllModalWindow();
    windows->isSlow = false;
    EXPECT_THROW(Run(first), CancelledError);
    EXPECT_THROW(Run(second), CancelledError);
    EXPECT_THAT(windows->ModalStack(), ElementsAre());
}

TEST_F(ModalManagerTest, AWindowOpensWhileTheOneBelowItCloses) {
    Ref<ModalWindow> menu = Open(Modals::Menu);
    for (ModalOptions options : {ModalOptions::None, ModalOptions::KeepFrontModal}) {
        Ref<ModalWindow> question = Open(Modals::Question);
        Task<Ref<Object>> wait = question->WaitCloseAsync();
        // Not awaited, so the next window opens while this one is still closing. The menu must
        // come back in the end, although the window that had covered it is gone.
        question->Close();
        Ref<ModalWindow> next = Open(Modals::Question, options);
        EXPECT_EQ(next->State(), ModalState::Opened);
        Run(wait);
        Run(next->CloseAsync());
        EXPECT_TRUE(IsShown(menu));
    }
}

TEST_F(ModalManagerTest, AnUrgentWindowPassesOneThatHangs) {
    Ref<ModalWindow> menu = Open(Modals::Menu);
    windows->isSlow = true;
    Task<Ref<ModalWindow>> hanging = windows->OpenModalAsync(Modals::Question);
    Frames();
    // A normal open would wait behind the hanging one for good.
    Ref<ModalWindow> urgent = Run(windows->OpenUrgentModalAsync(Modals::Menu));
    EXPECT_EQ(urgent->State(), ModalState::Opened);
    windows->isSlow = false;
    // Each window restores the one that it has covered, whatever other windows are between them.
    Run(Run(hanging)->CloseAsync());
    EXPECT_TRUE(IsShown(menu));
    Run(urgent->CloseAsync());
    EXPECT_TRUE(IsShown(menu));
}

TEST_F(ModalManagerTest, RemovesFromTheTopOrByChoice) {
    for (Modals modal : {Modals::Question, Modals::Menu, Modals::Question, Modals::Menu}) Open(modal);
    auto isMenu = [](ModalWindow& window) { return window.Owner().Name() == "Menu"; };
    // The stack is Question 1, Menu 2, Question 3, Menu 4. The top is passed over, and the next
    // one isn't a menu, so nothing is removed.
    windows->RemoveTopModalsIgnoreTop(isMenu);
    EXPECT_EQ(windows->ModalStack().Count(), 4);
    // Now the top counts: 4 is removed, and 3 ends the search.
    windows->RemoveTopModals(isMenu);
    EXPECT_THAT(windows->ModalStack(), ElementsAre(1, 2, 3));
    // Looks through the whole stack, so 2 is removed although it lies between two questions.
    windows->RemoveModals(isMenu);
    EXPECT_THAT(windows->ModalStack(), ElementsAre(1, 3));
}

TEST_F(ModalManagerTest, TheLastOfAStackBringsBackWhatTheRemovedOnesHadCovered) {
    Ref<ModalWindow> menu = Open(Modals::Menu);
    for (int i = 0; i < 2; ++i) Open(Modals::Question);
    Ref<ModalWindow> last = Open(Modals::Question);
    // Removes the two questions in the middle and stops at the menu. The last one had covered a
    // window that no longer exists, so closing it must bring back the menu.
    windows->RemoveTopModalsIgnoreTop([](ModalWindow& window) { return window.Owner().Name() == "Question"; });
    Run(last->CloseAsync());
    EXPECT_THAT(windows->ModalStack(), ElementsAre(menu->ModalId()));
    EXPECT_TRUE(IsShown(menu));
}

}  // namespace
}  // namespace framework
