/*
 * Turns simulated touches into pointer events and checks them in order: listener components append
 * each call to one shared string, which the tests compare and empty. The fixture's finger runs a
 * frame after a press, a move or a release, so that the input has been handled before the string
 * is read. Where a test uses the finger directly, the input queues up and is spread over later
 * frames. Other tests look at finding objects by name, at masks and canvas order, at a drag handed
 * from one scroll view to another, and at the presses that a button accepts.
 */
#include "platform/objects/component_class.h"
#include "platform/ui/button.h"
#include "platform/ui/mask.h"
#include "platform/ui/scroll_view.h"
#include "tests/platform/ui/ui_test.h"

namespace platform {
namespace {

// Shared by the listeners, so that it shows the order of calls across objects. The fixture doesn't
// clear it, so whatever a test leaves here turns up in the next Take.
std::string calls;

class Listener : public Component,
                 public PointerDownHandler,
                 public PointerUpHandler,
                 public PointerClickHandler,
                 public PointerEnterHandler,
                 public PointerExitHandler {
public:
    // The name and the event are joined without a gap: "down" on the object "a" is recorded as
    // "adown ".
    void Say(const char* what) { calls += Name() + what + ' '; }
    void OnPointerDown(PointerEvent&) override { Say("down"); }
    void OnPointerUp(PointerEvent&) override { Say("up"); }
    void OnPointerClick(PointerEvent&) override { Say("click"); }
    void OnPointerEnter(PointerEvent&) override { Say("enter"); }
    void OnPointerExit(PointerEvent&) override { Say("exit"); }
};

// Handles drags itself, so a drag that begins on it stays with it. A plain Listener leaves the
// drag to a handler further up, which the test with the scroll views needs.
class DragListener : public Listener,
                     public PotentialDragHandler,
                     public BeginDragHandler,
                     public DragHandler,
                     public EndDragHandler,
                     public DropHandler {
public:
    void OnInitializePotentialDrag(PointerEvent&) override { Say("may"); }
    void OnBeginDrag(PointerEvent&) override { Say("begin"); }
    void OnDrag(PointerEvent&) override { Say("drag"); }
    void OnEndDrag(PointerEvent&) override { Say("end"); }
    void OnDrop(PointerEvent&) override { Say("drop"); }
};

// If a view is dragged across its own direction, it passes the drag on to the outer view.
class InnerView : public ScrollView {
public:
    void OnBeginDrag(PointerEvent& event) override {
        // A movement of (2, 60) goes to the outer view, as 60 > 2, while (-50, -2) stays here.
        // With equal parts the inner view keeps the drag.
        if (std::abs(event.delta.y) > std::abs(event.delta.x)) {
            // The search begins at the parent, because this view handles drags too and must not be
            // found again. The new value of `dragged` sends the following drag events to the outer
            // view.
            event.dragged = pointer_events::FindHandler<DragHandler>(Owner().Parent());
            // The outer view hasn't heard of this drag yet, so it gets its beginning here, before
            // the first movement.
            pointer_events::Send(event.dragged.get(), &BeginDragHandler::OnBeginDrag, event);
            return;
        }
        calls += "inner ";
        ScrollView::OnBeginDrag(event);
    }
};

class PointersTest : public UiTest {
protected:
    // Returns the calls since the last Take and empties the string, so that each expectation
    // covers only what happened in between.
    static std::string Take() { return std::exchange(calls, ""); }
    template <class T>
    Ref<SceneObject> AddArea(const char* name, const Ref<SceneObject>& parent, Rect area) {
        Ref<SceneObject> object = Add(name, parent, area);
        // The graphic gives touches something to hit. The listener has no area of its own.
        object->Add<Graphic>();
        object->Add<T>();
        return object;
    }
    void Press(Vector2 at) {
        finger.Press(at);
        Frame();
    }
    void Move(Vector2 to) {
        finger.Move(to);
        Frame();
    }
    void Release() {
        finger.Release();
        Frame();
    }

    // It has the number 0, which is why Pointers::Cancel(0) ends its touch.
    TestPointer finger;
};

TEST_F(PointersTest, EventsComeInOrder) {
    Ref<SceneObject> a = AddArea<DragListener>("a", root, {0, 0, 200, 200});
    AddArea<DragListener>("b", root, {400, 0, 200, 200});
    // If the finger moves less than the threshold, the touch is a click, even after a long time.
    Press({100, 100});
    EXPECT_EQ(Take(), "aenter adown amay ");
    Frame(100);
    // The finger moves 5 to the right and 8 up, which is about 9.4 pixels and still below the
    // threshold.
    Move({105, 108});
    EXPECT_EQ(Take(), "");
    Release();
    EXPECT_EQ(Take(), "aup aclick aexit ");
    // If an object is dragged and released over itself, it is also clicked.
    Press({100, 100});
    Move({120, 100});
    Release();
    // The click comes after the release, but before the end of the drag.
    EXPECT_EQ(Take(), "aenter adown amay abegin adrag aup aclick aend aexit ");
    Press({100, 100});
    Move({300, 100});
    Move({500, 100});
    Release();
    // At 300 the finger is between the areas, so "a" is left. It still gets the drag and the
    // release, since the touch began on it. Only the drop goes to "b", before the drag ends, and
    // nobody is clicked.
    EXPECT_EQ(Take(), "aenter adown amay abegin adrag aexit adrag benter aup bdrop aend bexit ");
    // If a touch begins and ends in the same frame, the game sees it in two frames.
    finger.Press({100, 100});
    finger.Release();
    Frame();
    EXPECT_EQ(Pointers::Touches().First().phase, TouchPhase::Began);
    EXPECT_EQ(Take(), "aenter adown amay ");
    Frame();
    EXPECT_EQ(Pointers::Touches().First().phase, TouchPhase::Ended);
    EXPECT_EQ(Take(), "aup aclick aexit ");
    Frame();
    EXPECT_TRUE(Pointers::Touches().IsEmpty());
    // If one long frame brings many touches at the same place, the first and the last count. Touches at other places
    // and drags are all handled.
    for (float x : {100, 100, 100, 100, 500, 100}) {
        finger.Press({x, 100});
        finger.Release();
    }
    // A touch needs one frame to begin and another to end, so the four touches that remain take at
    // least eight frames.
    Frame(20);
    const std::string clickA = "aenter adown amay aup aclick aexit ", clickB = "benter bdown bmay bup bclick bexit ";
    // The first four touches at 100 shrink to two. The last one at 100 is kept, because the touch
    // at 500 lies between.
    EXPECT_EQ(Take(), clickA + clickA + clickB + clickA);
    for (int drag = 0; drag < 3; ++drag) {
        finger.Press({100, 100});
        finger.Move({300, 100});
        finger.Release();
    }
    Frame(20);
    // The finger is lifted at 300, outside both areas, so there is neither a click nor a drop.
    const std::string dragA = "aenter adown amay abegin adrag aexit aup aend ";
    EXPECT_EQ(Take(), dragA + dragA + dragA);
}

TEST_F(PointersTest, ACancelledTouchNeitherClicksNorDrops) {
    AddArea<DragListener>("a", root, {0, 0, 200, 200});
    AddArea<DragListener>("b", root, {400, 0, 200, 200});
    Press({100, 100});
    Take();
    Pointers::Cancel(0);
    EXPECT_EQ(Pointers::Touches().First().phase, TouchPhase::Cancelled);
    // Cancel reports the release at once, without a frame, and leaves out the click.
    EXPECT_EQ(Take(), "aup aexit ");
    Release();
    Press({100, 100});
    Move({500, 100});
    Take();
    Pointers::Cancel(0);
    Move({100, 100});
    Release();
    // "b" was under the finger and is left, but gets no drop. The movement and the release after
    // the cancel add nothing.
    EXPECT_EQ(Take(), "aup aend bexit ");
    // The next touch works as usual.
    Press({100, 100});
    Release();
    EXPECT_EQ(Take(), "aenter adown amay aup aclick aexit ");
    // If a touch is canceled before anybody has seen it, nothing happens.
    finger.Press({100, 100});
    Pointers::Cancel(0);
    Frame();
    EXPECT_EQ(Take(), "");
    EXPECT_TRUE(Pointers::Touches().IsEmpty());
}

TEST_F(PointersTest, ObjectsAreFoundByTheirNames) {
    Ref<SceneObject> page = AddArea<Listener>("Page", root, {0, 0, 400, 400});
    Ref<SceneObject> below = AddArea<Listener>("Button", page, {0, 0, 200, 200});
    AddArea<Listener>("Cover", root, {0, 0, 200, 200});
    Ref<SceneObject> other = AddArea<Listener>("Button", root, {400, 0, 200, 200});
    Frame();
    // The other object of this name is hidden by "Cover". Although it comes earlier in the
    // hierarchy, the one that a touch can reach is preferred.
    EXPECT_EQ(Pointers::Find("Button"), other);
    // A path names the parent as well, so it finds the covered button too.
    EXPECT_EQ(Pointers::Find("Page/Button"), below);
    // With `true`, only objects that a touch can reach count, so the covered one isn't returned.
    EXPECT_FALSE(Pointers::Find("Page/Button", true));
    EXPECT_FALSE(Pointers::Reaches(*below));
    EXPECT_EQ(Pointers::Find("Button", true), other);
    EXPECT_FALSE(Pointers::Find("Cover/Button"));
    EXPECT_FALSE(Pointers::Reaches(*AddArea<Listener>("Outside", root, {-400, 0, 200, 200})));
}

// There is a vertical view with a horizontal one inside, which contains a button.
TEST_F(PointersTest, ScrollViewTakesADragOverFromTheButtonInIt) {
    auto fill = [&](const Ref<ScrollView>& view, Rect area) {
        view->Owner().Add<Graphic>();
        Ref<SceneObject> content = Add("content", &view->Owner(), area);
        view->content = &Rectangle(content);
        return content;
    };
    Ref<SceneObject> outerObject = Add("outer", root, {0, 0, 400, 400});
    Ref<ScrollView> outer = outerObject->Add<ScrollView>();
    // The content is 1000 high in a view of 400 and begins 600 below it. So the upper edges meet
    // (-600 + 1000 = 400), which is the position 1.
    Ref<SceneObject> outerContent = fill(outer, {0, -600, 400, 1000});
    // At 600 within the content, the inner view exactly fills the visible part of the outer one.
    Ref<SceneObject> innerObject = Add("inner", outerContent, {0, 600, 400, 400});
    Ref<InnerView> inner = innerObject->Add<InnerView>();
    inner->horizontal = true;
    inner->vertical = false;
    Ref<SceneObject> strip = fill(inner, {0, 0, 1000, 400});
    Ref<SceneObject> button = AddArea<Listener>("button", strip, {0, 0, 400, 400});
    int32_t clicks = 0;
    button->Add<Button>()->OnClick().Subscribe([&](Unit) { ++clicks; });

    Press({200, 200});
    Release();
    EXPECT_EQ(Take(), "buttonenter buttondown buttonup buttonclick buttonexit ");
    EXPECT_EQ(clicks, 1);

    Press({200, 200});
    Move({150, 198});
    Release();
    // The button gets the release but no click, because the inner view has taken over the drag.
    EXPECT_EQ(Take(), "buttonenter buttondown inner buttonup buttonexit ");
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(outer->NormalizedPosition().y, 1);

    // Gives the inner view time to come to rest. Otherwise its position could still change after
    // it is recorded.
    Frame(100);
    float moved = inner->NormalizedPosition().x;
    Press({200, 200});
    Move({202, 260});
    Move({202, 300});
    EXPECT_EQ(inner->NormalizedPosition().x, moved);
    // The first movement only begins the drag, and the second one scrolls by 40. The content can
    // move by 1000 - 400 = 600, so the position falls by 40 / 600.
    EXPECT_NEAR(outer->NormalizedPosition().y, 1 - 40.0f / 600, 1e-4f);
    Release();
    // "inner" is missing, since the inner view returned before it recorded anything.
    EXPECT_EQ(Take(), "buttonenter buttondown buttonup buttonexit ");
    EXPECT_EQ(clicks, 1);
}

TEST_F(PointersTest, OnlyTheTopmostVisibleGraphicIsHit) {
    Ref<SceneObject> window = Add("window", root, {0, 0, 400, 400});
    // Of the window's width, only 100 to 400 stays visible. "low" fills the window, and "high"
    // covers it from 200 on.
    window->Add<RectMask>()->insetLeft = 100;
    AddArea<Listener>("low", window, {0, 0, 400, 400});
    AddArea<Listener>("high", window, {200, 0, 400, 400});
    auto hit = [&](Vector2 at) {
        Press(at);
        Release();
        std::string all = Take();
        // The name before the first "enter" is the object that was hit. Without a hit the string
        // is empty, and so is the result.
        return all.substr(0, all.find("enter"));
    };
    EXPECT_EQ(hit({150, 50}), "low");
    EXPECT_EQ(hit({50, 50}), "");  // within the mask's inset
    EXPECT_EQ(hit({250, 50}), "high");
    EXPECT_EQ(hit({450, 50}), "");  // outside the mask
    // The list contains the covered object too, though only the topmost one gets the events.
    EXPECT_EQ(Pointers::HitsAt({250, 50}).Count(), 2);
    window->Find("high")->Add<CanvasGroup>()->blocksRaycasts = false;
    EXPECT_EQ(hit({250, 50}), "low");
    window->Get<RectMask>()->SetEnabled(false);
    EXPECT_EQ(hit({50, 50}), "low");
    // A canvas with a higher order is in front, even if it comes first in the hierarchy.
    Ref<SceneObject> front = Add("front", window, {0, 0, 400, 400});
    front->SetAsFirstSibling();
    Ref<Canvas> canvas = front->Add<Canvas>();
    AddArea<Listener>("over", front, {0, 0, 400, 400});
    // A canvas that doesn't override the sorting keeps its place in the hierarchy, here behind
    // "low".
    EXPECT_EQ(hit({150, 50}), "low");
    canvas->overridesSorting = true;
    canvas->order = 5;
    EXPECT_EQ(hit({150, 50}), "over");
}

TEST_F(PointersTest, SecondTouchCountsWhileItMay) {
    AddArea<Listener>("a", root, {0, 0, 200, 200});
    TestPointer second(1);
    for (bool isOn : {true, false}) {
        Pointers::SetMultiTouch(isOn);
        // The first finger touches an empty place, so that only the second one can leave entries.
        Press({300, 300});
        second.Press({100, 100});
        Frame();
        EXPECT_EQ(Pointers::Touches().Count(), isOn ? 2 : 1);
        second.Release();
        Frame();
        Release();
        EXPECT_EQ(Take(), isOn ? "aenter adown aup aclick aexit " : "");
        Frame();
    }
    // This setting outlives the fixture's objects, so later tests need it switched on again.
    Pointers::SetMultiTouch(true);
    // When the application goes to the background, fingers that are still down cause no clicks.
    Press({100, 100});
    Pointers::ReleaseAll();
    // ReleaseAll reports the release at once, so no frame is needed before this.
    EXPECT_EQ(Take(), "aenter adown aup aexit ");
}

TEST_F(PointersTest, ButtonReactsOnlyToThoseWhoMayPressIt) {
    Ref<SceneObject> object = Add("button", root, {0, 0, 200, 200});
    object->Add<Graphic>();
    Ref<Button> button = object->Add<Button>();
    int32_t clicks = 0;
    button->OnClick().Subscribe([&](Unit) { ++clicks; });
    auto tap = [&](int32_t id) {
        TestPointer other(id);
        other.Press({100, 100});
        Frame();
        other.Release();
        Frame();
        // Returns the clicks of this tap only and sets the counter back for the next one.
        return std::exchange(clicks, 0);
    };
    EXPECT_EQ(tap(0), 1);
    EXPECT_EQ(tap(1), 1);
    EXPECT_EQ(tap(-2), 0);  // the right mouse button
    button->SetInteractable(false);
    EXPECT_EQ(tap(0), 0);
    // A click from code counts even while the button doesn't accept touches.
    button->Click();
    EXPECT_EQ(std::exchange(clicks, 0), 1);
    button->SetInteractable(true);
    // The group is on the parent and switches off the button below it.
    root->Add<CanvasGroup>()->interactable = false;
    EXPECT_EQ(tap(0), 0);
    root->Get<CanvasGroup>()->interactable = true;
    // The function may close the window that contains the button.
    button->OnClick().Subscribe([&](Unit) { Destroy(object); });
    EXPECT_EQ(tap(0), 1);
    EXPECT_EQ(tap(0), 0);
}

}  // namespace
}  // namespace platform
