/*
 * Checks the lock that lets one asynchronous click action run at a time, even across buttons. Make
 * connects a button to Act, which logs the button's name and then waits for mayEnd, so the log
 * tells which clicks got through while an action was still running.
 */
#include "engine_core/extensions/common_button_extensions.h"

#include <gtest/gtest.h>

#include "platform/loop/frame_loop.h"
#include "platform/ui/button.h"

using namespace engine_core;
using namespace engine_core::extensions;

namespace {

class ClickableButton : public Button {
public:
    Stream<> OnClickAsObservable() const { return OnClick(); }
};

class ClickLockTest : public testing::Test {
protected:
    ~ClickLockTest() override { World::DestroyScene(); }

    // Its action writes the name and waits until it is told to go on.
    Ref<ClickableButton> Make(const char* name, bool ignoreLock = false) {
        // The lambda keeps only the pointer to the name, so the text must outlive the
        // subscription, as a literal does. The member holds the subscription of the button made
        // last; earlier buttons still react.
        Ref<ClickableButton> button = SceneObject::CreateRectangle(name)->Add<ClickableButton>();
        subscription = OnClickAsObservableAsync(
            *button, [this, name](CancellationToken token) { return Act(name, std::move(token)); }, ignoreLock);
        return button;
    }
    Task<> Act(const char* name, CancellationToken token) {
        log += name;
        return WaitUntil([this] { return mayEnd; }, std::move(token));
    }
    void EndActions() {
        // One frame is enough for the waiting actions to see the flag. It is cleared again so that
        // later actions wait as well.
        mayEnd = true;
        FrameLoop::RunFrame(1.0 / 60);
        mayEnd = false;
    }

    std::string log;
    bool mayEnd = false;
    Subscription subscription;
};

TEST_F(ClickLockTest, OneActionAtATime) {
    Ref<ClickableButton> a = Make("a"), b = Make("b"), free = Make("f", true);
    a->Click();
    b->Click();
    free->Click();
    free->Click();
    // The lock of a stops b. The button f ignores that lock, but its second click is lost while
    // its own action runs.
    EXPECT_EQ(log, "af");
    EndActions();
    b->SetInteractable(false);
    b->Click();
    b->SetInteractable(true);
    b->Click();
    EXPECT_EQ(log, "afb");
    EndActions();
}

TEST_F(ClickLockTest, TheLockOpensWhenAnActionIsCancelledOrItsButtonGoes) {
    Ref<ClickableButton> a = Make("a"), b = Make("b");
    b->Click();
    // This is the subscription of b, which was made last, so its running action is cancelled and a
    // can start.
    subscription.End();
    FrameLoop::RunFrame(1.0 / 60);
    a->Click();
    EXPECT_EQ(log, "ba");
    Destroy(&a->Owner());
    FrameLoop::RunFrame(1.0 / 60);
    FrameLoop::RunFrame(1.0 / 60);
    Make("c")->Click();
    EXPECT_EQ(log, "bac");
}

}  // namespace
