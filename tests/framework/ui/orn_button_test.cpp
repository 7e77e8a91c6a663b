/*
 * A pointer holds and taps a button while each frame gets a length chosen by the test, and two
 * counters record the click and long tap events. Press and Release each end with a frame of zero
 * seconds, so the button sees the input without any time being added. Time passes only through
 * Pass, which makes the limits exact to test.
 */
#include "framework/ui/orn_button.h"

#include "tests/platform/ui/ui_test.h"

using namespace framework;

namespace {

class OrnButtonTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        Ref<SceneObject> object = Add("button", root, {100, 100, 200, 100});
        object->Add<TouchArea>();
        button = object->Add<OrnButton>();
        button->onClickEx.AddListener([this](Unit) { ++clicks; });
        button->onLongTapEx.AddListener([this](Unit) { ++longTaps; });
        Frame();
    }
    static void Pass(double seconds) { FrameLoop::RunFrame(seconds); }
    void Press() {
        finger.Press(TestPointer::MiddleOf(button->Owner()));
        Pass(0);
    }
    void Release() {
        finger.Release();
        Pass(0);
    }
    void Tap() {
        Press();
        Release();
    }

    Ref<OrnButton> button;
    TestPointer finger;
    int clicks = 0;
    int longTaps = 0;
};

TEST_F(OrnButtonTest, ALongTapComesOnceAndTheClickStill) {
    Press();
    // The hold is 0.15 s long here and 0.21 s after the next frame; the limit for a long tap lies
    // between them.
    Pass(0.15);
    EXPECT_EQ(longTaps, 0);
    Pass(0.06);
    EXPECT_EQ(longTaps, 1);
    Pass(1);
    EXPECT_EQ(longTaps, 1);
    Release();
    EXPECT_EQ(clicks, 1);
}

TEST_F(OrnButtonTest, ATapAfterALongFrameIsNoLongTap) {
    // Press() would add its own empty frame. Here the frame that first sees the finger is itself 1
    // s long, and that second must not count as holding.
    finger.Press(TestPointer::MiddleOf(button->Owner()));
    Pass(1);
    Release();
    EXPECT_EQ(longTaps, 0);
    EXPECT_EQ(clicks, 1);
}

TEST_F(OrnButtonTest, RepeatedLongTapsKeepTheirPace) {
    button->longTapTriggerMode = OrnButton::LongTapTriggerType::Repeat;
    Press();
    Pass(0.21);
    EXPECT_EQ(longTaps, 1);
    // There is one event per frame at most. The remaining time counts for the next ones.
    Pass(0.35);
    // The 0.56 s held so far are worth four events: one came in each of the two long frames, and
    // the two still owed come in the next two short ones.
    EXPECT_EQ(longTaps, 2);
    Pass(0.001);
    Pass(0.001);
    EXPECT_EQ(longTaps, 4);
    Pass(0.001);
    EXPECT_EQ(longTaps, 4);
    Release();
    Pass(1);
    EXPECT_EQ(longTaps, 4);
}

TEST_F(OrnButtonTest, AClickLocksTheButtonForItsInterval) {
    button->clickTriggerInterval = 0.5f;
    Tap();
    Tap();
    EXPECT_EQ(clicks, 1);
    Pass(0.6);
    EXPECT_TRUE(button->IsInteractable());
    // The last lock ended 0.1 s too late, so the next one is shorter by that time.
    Tap();
    // 0.5 - 0.1 = 0.4 s of lock remain, so 0.41 s are enough.
    Pass(0.41);
    EXPECT_TRUE(button->IsInteractable());
    button->SetClickIntervalTimer(1);
    Tap();
    EXPECT_EQ(clicks, 2);
    button->SetClickIntervalTimer(0);
    Tap();
    EXPECT_EQ(clicks, 3);
}

TEST_F(OrnButtonTest, TriggerOnceTakesOneClickEachTimeItIsEnabled) {
    button->isTriggerOnce = true;
    Tap();
    Tap();
    EXPECT_EQ(clicks, 1);
    button->Owner().SetActive(false);
    button->Owner().SetActive(true);
    button->SetInteractable(false);
    // This tap raises no event, yet it takes the one click that enabling the button gave back.
    Tap();
    button->SetInteractable(true);
    Tap();
    EXPECT_EQ(clicks, 1) << "A greyed button uses up its click too";
}

TEST_F(OrnButtonTest, WhatIsSwitchedOffWhileHeldIsNotHeldAfterwards) {
    button->longTapTriggerMode = OrnButton::LongTapTriggerType::Repeat;
    Press();
    button->Owner().SetActive(false);
    // The finger goes up while the button is inactive, so the hold has to end with the
    // deactivation.
    Release();
    button->Owner().SetActive(true);
    Pass(1);
    EXPECT_EQ(longTaps, 0);
}

TEST_F(OrnButtonTest, AListenerMayDropAllListeners) {
    // The listeners are dropped while the event is being raised. The counter on onClickEx is gone
    // before its turn, so even the first tap leaves clicks at 0.
    button->onClick.AddListener([this](Unit) { button->ResetClickEvents(); });
    Tap();
    Tap();
    EXPECT_EQ(button->GetClickEventCount(), 0);
    EXPECT_EQ(clicks, 0);
}

}  // namespace
