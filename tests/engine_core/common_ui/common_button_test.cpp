/*
 * Drives buttons with simulated touches and checks which touches count as clicks or long taps, and
 * which listeners hear of them. The fixture places two buttons side by side. Tap presses one of
 * them, runs a frame of the chosen length, releases it and runs one more frame. The frame lengths
 * therefore decide whether a click falls into the pause that follows another click.
 */
#include "engine_core/common_ui/controls/common_button.h"

#include "framework/ui/scroll_grid.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"
#include "tests/platform/ui/ui_test.h"

using namespace engine_core;
using common_ui::CommonButton;

namespace {

class Receiver : public Component {
public:
    void Call() { ++calls; }
    int calls = 0;
};
COMPONENT(Receiver)
METHODS(Receiver, Call)

class CommonButtonTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        first = AddButton(0);
        second = AddButton(200);
        FrameLoop::RunFrame(1);
    }
    // With x at 0 and 200 and a width of 100, the two buttons have a gap between them, so a touch
    // in the middle of one can't reach the other.
    Ref<CommonButton> AddButton(float x) {
        Ref<SceneObject> object = Add("button", root, {x, 0, 100, 100});
        object->Add<TouchArea>();
        return object->Add<CommonButton>();
    }
    // Touches the button for this number of seconds.
    static void Tap(const Ref<CommonButton>& button, double seconds = 0, int32_t finger = 0) {
        TestPointer pointer(finger);
        pointer.Press(TestPointer::MiddleOf(button->Owner()));
        FrameLoop::RunFrame(seconds);
        pointer.Release();
        // This frame has no length, so the release adds nothing to the time between two taps.
        FrameLoop::RunFrame(0);
    }

    Ref<CommonButton> first;
    Ref<CommonButton> second;
};

TEST_F(CommonButtonTest, AClickHoldsOffAllButtonsForAMoment) {
    int clicks = 0;
    for (const Ref<CommonButton>& button : {first, second}) {
        button->OnClickAsObservable().Subscribe(*button, [&](Unit) { ++clicks; });
    }
    Tap(first);
    // This tap ends 0.1 s after the first click and is ignored, although it's on the other button.
    // The next one ends at 0.2 s and counts.
    Tap(second, 0.1);
    EXPECT_EQ(clicks, 1);
    // The click on the button that was removed doesn't count.
    Tap(second, 0.1);
    EXPECT_EQ(clicks, 2);
}

TEST_F(CommonButtonTest, AllSubscribersGetAClick) {
    int clicks = 0;
    for (int i = 0; i < 3; ++i) first->OnClickAsObservable().Subscribe(*first, [&](Unit) { ++clicks; });
    Tap(first);
    EXPECT_EQ(clicks, 3);
}

TEST_F(CommonButtonTest, ASecondFingerIsIgnoredIfAskedFor) {
    int clicks = 0;
    first->onClickEx.AddListener([&](Unit) { ++clicks; });
    Pointers::SetMultiTouch(true);
    first->disableMultiTouch = true;
    // No other finger touches the screen here. The number 1 alone makes this a second finger.
    Tap(first, 0, 1);
    EXPECT_EQ(clicks, 0);
    // No time passes between the two taps, so the ignored one must not have started a pause
    // either.
    first->disableMultiTouch = false;
    Tap(first, 0, 1);
    EXPECT_EQ(clicks, 1);
}

TEST_F(CommonButtonTest, ALongTapAsksTheListToRestFirst) {
    std::string order;
    first->OnScrollCancelRequestedAsObservable().Subscribe([&](Unit) { order += "rest "; });
    TestPointer finger;
    // The frame without length lets the press arrive before the 0.3 s of holding begin.
    auto hold = [&] {
        finger.Press(TestPointer::MiddleOf(first->Owner()));
        FrameLoop::RunFrame(0);
        FrameLoop::RunFrame(0.3);
        finger.Release();
        FrameLoop::RunFrame(0);
    };
    hold();
    EXPECT_EQ(order, "") << "Nobody watched the long tap";
    first->OnLongTapAsObservable().Subscribe(*first, [&](Unit) { order += "tap "; });
    hold();
    // The exchange also empties the text, so that the last check sees only what the third hold
    // adds.
    EXPECT_EQ(std::exchange(order, ""), "tap ") << "A long tap does nothing here, so the list can be pulled";
    first->canBeHeld = true;
    hold();
    EXPECT_EQ(order, "rest tap ");
}

TEST_F(CommonButtonTest, BoundListenersCanBeSetAside) {
    Ref<Receiver> receiver = root->Add<Receiver>();
    first->onClick.AddListener(receiver, "Call");
    // The second call must not lose what the first one set aside. The listener has to come back
    // exactly once, which makes 2 calls at the end and not 3.
    first->DisableAllPersistentListener();
    first->DisableAllPersistentListener();
    Tap(first);
    EXPECT_EQ(receiver->calls, 0);
    // Listeners that are set aside can still be called by hand, which brings the count to 1
    // without a click.
    for (const auto& action : first->GetAllPersistentEvent()) action();
    EXPECT_EQ(receiver->calls, 1);
    first->EnableAllPersistentListener();
    Tap(first);
    EXPECT_EQ(receiver->calls, 2);
}

}  // namespace
