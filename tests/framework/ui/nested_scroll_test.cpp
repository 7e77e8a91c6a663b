/*
 * Drags and wheel turns are played into scroll views that lie inside or beside each other, and the
 * content that moved tells which view took them. AddScroll builds each view with content larger
 * than itself, Drag or a direct OnScroll call sends the input, and Moved reads how far the content
 * has come from its start at zero.
 */
#include "framework/ui/nested_scroll_event_thrower.h"
#include "framework/ui/scroll_linker.h"
#include "platform/ui/scroll_view.h"
#include "tests/platform/ui/ui_test.h"

using namespace framework;

namespace {

class NestedScrollTest : public UiTest {
protected:
    // The content hangs by its top left corner, so scrolling right makes its x negative and
    // scrolling down makes its y positive. It is 2000 long, which leaves a view of 1000 another
    // 1000 to scroll.
    Ref<ScrollView> AddScroll(const Ref<SceneObject>& parent, Rect area, bool isVertical) {
        Ref<SceneObject> object = Add("scroll", parent, area);
        object->Add<TouchArea>();
        Ref<ScrollView> view = object->Add<ScrollView>();
        view->vertical = isVertical;
        view->horizontal = !isVertical;
        Ref<SceneObject> content = SceneObject::Create("content", object.get());
        Rectangle(content).SetAnchors({0, 1}, {0, 1});
        Rectangle(content).SetPivot({0, 1});
        Rectangle(content).SetSizeDelta({2000, 2000});
        view->content = &Rectangle(content);
        return view;
    }
    void Drag(Vector2 from, Vector2 way) {
        finger.Press(from);
        Frame();
        for (int32_t i = 1; i <= 5; ++i) {
            // Measured from the start each time, so the last step lands on from + way; a way of
            // 200 gives 40 per frame.
            finger.Move(from + way * (static_cast<float>(i) / 5));
            Frame();
        }
        finger.Release();
        Frame();
    }
    static Vector2 Moved(const Ref<ScrollView>& view) { return view->content->AnchoredPosition(); }

    TestPointer finger;
};

TEST_F(NestedScrollTest, ADragGoesToTheViewThatCanFollow) {
    Ref<ScrollView> outer = AddScroll(root, {0, 0, 1000, 1000}, false);
    Ref<ScrollView> inner = AddScroll(&outer->content->Owner(), {0, 1000, 1000, 1000}, true);
    inner->Owner().Add<NestedScrollEventThrower>();
    Frame();
    Drag({500, 500}, {-200, 30});
    EXPECT_LT(Moved(outer).x, -100);
    // Without ending the glide and going back to 0, the last check would still see the first drag.
    outer->StopMovement();
    outer->SetHorizontalPosition(0);
    Drag({500, 500}, {30, 200});
    EXPECT_GT(Moved(inner).y, 100);
    EXPECT_EQ(Moved(outer).x, 0);
}

TEST_F(NestedScrollTest, TheWheelScrollsTheListAroundAStrip) {
    Ref<ScrollView> list = AddScroll(root, {0, 0, 1000, 1000}, true);
    Ref<ScrollView> strip = AddScroll(&list->content->Owner(), {0, 1800, 1000, 200}, false);
    Ref<ScrollView> alone = AddScroll(root, {0, 0, 1000, 200}, false);
    Frame();
    PointerEvent wheel;
    wheel.scroll = {0, -1};
    strip->OnScroll(wheel);
    EXPECT_GT(Moved(list).y, 100);
    EXPECT_EQ(Moved(strip).x, 0);
    alone->OnScroll(wheel);
    EXPECT_LT(Moved(alone).x, -100);
}

TEST_F(NestedScrollTest, LinkedViewsFollowTheOneTouchedLast) {
    Ref<ScrollView> left = AddScroll(root, {0, 0, 400, 1000}, true), right = AddScroll(root, {500, 0, 400, 1000}, true);
    // The position is a fraction, so the length of the content doesn't matter.
    right->content->SetHeight(3000);
    Ref<SceneObject> object = SceneObject::Create("linker", root.get());
    // Inactive until linkTargets is filled, so the linker has both targets when it becomes active.
    object->SetActive(false);
    Ref<ScrollLinker> linker = object->Add<ScrollLinker>();
    linker->linkTargets = {left->Owner().Add<ScrollLinkTarget>(), right->Owner().Add<ScrollLinkTarget>()};
    object->SetActive(true);
    Frame();
    Drag({700, 500}, {0, 300});
    float released = Moved(right).y;
    Frame(10);
    EXPECT_GT(Moved(right).y, released) << "It glides on";
    // Right can scroll 3000 - 1000 = 2000 and left only 1000, so at the same fraction left has
    // moved half as far.
    EXPECT_NEAR(Moved(left).y, Moved(right).y / 2, 1);
    Drag({200, 500}, {0, 100});
    Frame(10);
    EXPECT_NEAR(Moved(right).y, Moved(left).y * 2, 1);
}

}  // namespace
