/*
 * Tests how layout groups, fitters, scalers, canvases and scroll views arrive at sizes and
 * positions. Most tests build a small tree, let a frame pass so that the layout runs, and compare
 * areas measured from the upper left corner of the parent. Many settings are plain fields, so a
 * change to them alone may need Refresh() before the next frame. The scaler, the canvas and some
 * scroll positions are read without a frame, because they must be right at once.
 */
#include "platform/ui/layout_groups.h"

#include "platform/objects/component_class.h"
#include "platform/ui/controls.h"
#include "platform/ui/scroll_view.h"
#include "tests/platform/ui/ui_test.h"

namespace platform {
namespace {

class LayoutTest : public UiTest {
protected:
    // With the default of -1, an element takes no part of the spare room and stays at its
    // preferred width. The 10 by 10 it starts with differs from the sizes the tests expect, so a
    // layout that didn't run is noticed.
    static Ref<LayoutElement> AddElement(const Ref<SceneObject>& parent, float width, float height,
                                         float flexible = -1) {
        Ref<LayoutElement> element = Add("child", parent, {0, 0, 10, 10})->Add<LayoutElement>();
        element->preferredWidth = width;
        element->preferredHeight = height;
        element->flexibleWidth = flexible;
        return element;
    }
    // The object's area, relative to the upper left corner of its parent.
    static Rect AreaOf(const SceneObject& object) {
        auto& rectangle = static_cast<RectTransform&>(object.GetTransform());
        Rect rect = rectangle.GetRect(), parent = static_cast<RectTransform*>(rectangle.Parent())->GetRect();
        Vector2 place = rectangle.LocalPosition().Xy();
        // Positions grow upward from the pivots, so y is turned round: the parent's top minus the
        // child's top. If the parent reaches up to 100 and a child of height 40 begins at 55, the
        // result is 100 - 55 - 40 = 5.
        return {place.x + rect.x - parent.x, parent.YMax() - place.y - rect.YMax(), rect.width, rect.height};
    }
    static List<Rect> ChildrenOf(const Ref<SceneObject>& parent) {
        List<Rect> areas;
        for (const Ref<SceneObject>& child : parent->Children()) areas.Add(AreaOf(*child));
        return areas;
    }
};

TEST_F(LayoutTest, RowsShareTheirRoom) {
    Ref<SceneObject> row = Add("row", root, {0, 0, 500, 100});
    Ref<HorizontalLayoutGroup> group = row->Add<HorizontalLayoutGroup>();
    // Left, right, top and bottom, as the areas below show.
    group->padding = {10, 20, 5, 5};
    group->spacing = 10;
    Ref<LayoutElement> first = AddElement(row, 100, 40);
    AddElement(row, 50, 200, 1);
    Frame();
    // Padding and spacing leave 460 of the 500. The elements want 150, and the other 310 go to the
    // second one, as only it is flexible: 50 + 310 = 360. Its wanted height of 200 is limited to
    // the 90 between the paddings.
    EXPECT_EQ(ChildrenOf(row), (List<Rect>{{10, 5, 100, 40}, {120, 5, 360, 90}}));
    // The width is 10 + 100 + 10 + 50 + 20. The height is that of the tallest child and the
    // padding, 200 + 10.
    EXPECT_EQ(Layout::PreferredSize(*row), Vector2(190, 210));
    // If there isn't enough space, all are reduced toward their minimum.
    first->minWidth = 80;
    // The minimum is a plain field, so the layout has to be told of the change.
    first->Refresh();
    Rectangle(row).SetWidth(155);
    Frame();
    // 115 are left for the elements, which want 150 and need at least 80. That is half of the way
    // from minimum to preferred, so the first gets 80 + 10 and the second, which has no minimum,
    // gets 25.
    EXPECT_EQ(ChildrenOf(row), (List<Rect>{{10, 5, 90, 40}, {110, 5, 25, 90}}));
    // Inactive, destroyed and ignored children leave no gap.
    Rectangle(row).SetWidth(500);
    group->alignment = Alignment::LowerRight;
    first->Owner().SetActive(false);
    Ref<LayoutElement> last = AddElement(row, 60, 40);
    AddElement(row, 60, 40)->ignoresLayout = true;
    // The second child, since the inactive first one still counts among the children.
    Destroy(row->Children()[1]);
    Frame();
    // At the right, 500 - 20 - 60 = 420. At the bottom, 100 - 5 - 40 = 55.
    EXPECT_EQ(AreaOf(last->Owner()), (Rect{420, 55, 60, 40}));
}

TEST_F(LayoutTest, GridFillsItsWidth) {
    Ref<SceneObject> grid = Add("grid", root, {0, 0, 330, 50});
    Ref<GridLayoutGroup> group = grid->Add<GridLayoutGroup>();
    group->spacing = {10, 20};
    grid->Add<ContentSizeFitter>()->SetVertical(ContentSizeFitter::Fit::Preferred);
    for (int32_t i = 0; i < 4; ++i) AddElement(grid, 1, 1);
    Frame();
    // Three cells of 100 with two gaps of 10 need 320 and fit into 330, but a fourth would need
    // 430. The cells keep their size although the elements ask for 1 by 1.
    EXPECT_EQ(ChildrenOf(grid),
              (List<Rect>{{0, 0, 100, 100}, {110, 0, 100, 100}, {220, 0, 100, 100}, {0, 120, 100, 100}}));
    // Two rows and one gap, 100 + 20 + 100.
    EXPECT_EQ(Rectangle(grid).Size().y, 220);
    group->constraint = GridLayoutGroup::Constraint::Rows;
    group->constraintCount = 2;
    group->fillsColumnsFirst = true;
    group->Refresh();
    Frame();
    // With two rows and columns first, the second child is below the first and not beside it.
    EXPECT_EQ(ChildrenOf(grid),
              (List<Rect>{{0, 0, 100, 100}, {0, 120, 100, 100}, {110, 0, 100, 100}, {110, 120, 100, 100}}));
}

// A text is in a panel, which is in a list. Its height depends on the width that the list gives it.
TEST_F(LayoutTest, HeightsFollowFromWidths) {
    Ref<SceneObject> list = Add("list", root, {0, 0, 400, 10});
    list->Add<VerticalLayoutGroup>()->expandsWidth = true;
    list->Add<ContentSizeFitter>()->SetVertical(ContentSizeFitter::Fit::Preferred);
    Ref<SceneObject> panel = SceneObject::Create("panel", list.get());
    panel->Add<VerticalLayoutGroup>()->padding = {50, 50, 10, 10};
    Ref<Label> label = controls::AddLabel(*panel, "One line");
    std::vector<float> heights;
    // Subscribed before the first frame, so that the first size is heard too.
    list->GetOrAdd<SizeEvent>()->OnChange().Subscribe([&](Vector2 size) { heights.push_back(size.y); });
    Frame();
    float line = label->Measure("One line").y;
    EXPECT_NEAR(Rectangle(list).Size().y, line + 20, 1);
    label->SetText("Many words that do not fit into a single line of so narrow a panel");
    Frame();
    // 300 is the list's width of 400 without the panel's padding of 50 on both sides.
    float wanted = label->Measure(label->Text(), 300).y;
    EXPECT_GT(wanted, 2 * line);
    EXPECT_NEAR(Rectangle(list).Size().y, wanted + 20, 1);
    // One event for each of the two frames. Sizes that the layout passes through on its way to the
    // final one must not be reported.
    EXPECT_EQ(heights.size(), 2u);
    EXPECT_EQ(heights.back(), Rectangle(list).Size().y);

    // A picture is reduced to fit the width, but never enlarged.
    Ref<Image> picture = Add("picture", list, {0, 0, 10, 10})->Add<Image>();
    picture->SetKeepsAspect(true);
    // The picture of 800 by 200 is halved to fit 400, which gives a height of 100. The one of 200
    // by 200 already fits and keeps its height, while its rectangle still gets the full width.
    for (auto [width, height] : {std::pair(800, 100.0f), {200, 200.0f}}) {
        picture->SetSprite(New<Sprite>(New<Texture>(Bitmap(width, 200)), Rect{0, 0, static_cast<float>(width), 200}));
        Frame();
        EXPECT_EQ(picture->Rectangle().Size(), Vector2(400, height));
    }
}

TEST_F(LayoutTest, WhatCoversItsParentGrowsWithIt) {
    Ref<SceneObject> room = Add("room", root, {0, 0, 200, 100});
    Ref<SceneObject> picture = Add("picture", room, {0, 0, 10, 10});
    Ref<AspectFitter> fitter = picture->Add<AspectFitter>();
    fitter->SetMode(AspectFitter::Mode::CoverParent);
    fitter->SetRatio(0.5f);
    // The ratio is width by height, so the height is twice the width. For a room of 200 by 100,
    // the width decides and gives 200 by 400. For 50 by 600, the height decides and gives 300 by
    // 600.
    for (auto [size, covering] :
         {std::pair(Vector2(200, 100), Vector2(200, 400)), {{50, 600}, {300, 600}}, {{300, 100}, {300, 600}}}) {
        Rectangle(room).SetSize(size);
        Frame();
        EXPECT_EQ(Rectangle(picture).Size(), covering);
    }
}

TEST_F(LayoutTest, ScalerActsAtOnce) {
    Ref<CanvasScaler> scaler = root->Add<CanvasScaler>();
    Ref<Canvas> canvas = root->Get<Canvas>();
    Ref<SceneObject> object = Add("object", root, {0, 0, 100, 100});
    for (Vector2 screen : {Vector2(1080, 1920), Vector2(540, 1200), Vector2(3000, 1000)}) {
        Device::SetScreen(screen);
        scaler->SetReferenceResolution({1000, 2000});
        // Read without a frame in between. The canvas must be at least as large as the reference
        // and have the shape of the screen: 1080 by 1920 at a scale of 0.96, for example, gives
        // 1125 by 2000.
        Vector2 size = canvas->Size();
        EXPECT_GE(size.x, 999.9f);
        EXPECT_GE(size.y, 1999.9f);
        EXPECT_NEAR(size.x / size.y, screen.x / screen.y, 1e-3f);
        // Converts the upper right corner of the object to a pixel and back.
        Vector2 pixel = screen_points::FromLocal(Rectangle(object), {100, 100});
        // The object begins at the canvas's lower left corner, so only the scale lies between its
        // own points and pixels.
        EXPECT_NEAR(pixel.x, 100 * canvas->ScaleFactor(), 0.01f);
        EXPECT_NEAR(screen_points::ToLocal(Rectangle(object), pixel)->y, 100, 0.01f);
    }
}

TEST_F(LayoutTest, CanvasFillsWhatItsCameraShows) {
    Device::SetScreen({500, 1000});
    Ref<SceneObject> eye = SceneObject::Create("camera");
    Ref<Camera> camera = eye->Add<Camera>();
    eye->GetTransform().SetPosition({3, 4, -10});
    eye->GetTransform().SetLocalEulerAngles({0, 30, 0});
    Ref<Canvas> canvas = root->Get<Canvas>();
    root->Add<CanvasScaler>()->SetReferenceResolution({1000, 1000});
    canvas->camera = camera;
    for (bool isFlat : {true, false}) {
        camera->isOrthographic = isFlat;
        // The projection is a plain field. Fit() applies it without waiting for a frame.
        canvas->Fit();
        // A reference of 1000 on a width of 500 pixels means a scale of 0.5, so the height of 1000
        // pixels becomes 2000.
        EXPECT_EQ(canvas->Size(), Vector2(1000, 2000));
        Rect area = screen_points::AreaOf(canvas->Rectangle());
        EXPECT_NEAR(area.x, 0, 0.1f);
        EXPECT_NEAR(area.width, 500, 0.1f);
        EXPECT_NEAR(area.height, 1000, 0.1f);
        // The pixel is in the middle across and 250 above the middle. At a scale of 0.5 that is
        // 500 in the canvas, whose own points are counted from its middle.
        Optional<Vector2> middle = screen_points::ToLocal(canvas->Rectangle(), {250, 750});
        EXPECT_NEAR(middle->x, 0, 0.1f);
        EXPECT_NEAR(middle->y, 500, 0.1f);
    }
}

class ScrollTest : public LayoutTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        object = Add("list", root, {0, 0, 400, 500});
        view = controls::AddList(*object, 0);
        content = &view->content->Owner();
    }
    void AddRows(int32_t count) {
        for (int32_t i = 0; i < count; ++i) AddElement(content, 100, 100);
    }
    // 0 if the list is at its top, more if it is scrolled down, and negative if the content is
    // pulled below its top.
    static float Top(const ScrollView& view) { return view.content->AnchoredPosition().y; }

    Ref<SceneObject> object;
    Ref<ScrollView> view;
    Ref<SceneObject> content;
};

TEST_F(ScrollTest, ListIsSetMeasuredAndScrolledWhileInactive) {
    std::vector<float> heard;
    view->OnPositionChanged().Subscribe([&](Vector2 position) { heard.push_back(position.y); });
    object->SetActive(false);
    AddRows(20);
    view->SetVerticalPosition(0.25f);
    float length = view->content->Size().y, hidden = length - view->Viewport().Size().y;
    EXPECT_NEAR(length, 2028, 0.1f);
    EXPECT_NEAR(view->NormalizedPosition().y, 0.25f, 1e-4f);
    // A position of 1 is the top and 0 the bottom, so at 0.25 three quarters of the hidden length
    // have moved out above. With 1,000 hidden, that would be 750.
    EXPECT_NEAR(Top(*view), hidden * 0.75f, 0.1f);
    Frame();
    // Nothing is reported while the list is inactive. The event comes once, after it has become
    // active.
    EXPECT_TRUE(heard.empty());
    object->SetActive(true);
    Frame(3);
    ASSERT_EQ(heard.size(), 1u);
    EXPECT_NEAR(heard[0], 0.25f, 1e-4f);
    // With more rows, the relative position changes, but the content doesn't move.
    float before = Top(*view);
    AddRows(20);
    Frame(3);
    ASSERT_EQ(heard.size(), 2u);
    // The 20 new rows add 2,000 to the hidden length. If 1,000 were hidden before and the content
    // stood at 750, the position would go from 0.25 to 1 - 750 / 3,000 = 0.75.
    EXPECT_NEAR(heard[1], 1 - before / (hidden + 2000), 1e-4f);
    EXPECT_NEAR(Top(*view), before, 0.01f);
    // If code sets the position, the content moves at once, and the event comes in the late step.
    view->SetVerticalPosition(1);
    EXPECT_NEAR(Top(*view), 0, 0.01f);
    EXPECT_EQ(heard.size(), 2u);
    Frame();
    EXPECT_EQ(heard.back(), 1);
}

TEST_F(ScrollTest, MovesAsItsKindSays) {
    AddRows(10);
    Frame(2);
    TestPointer finger;
    // Moves the finger in five equal steps with a frame before each, so that the view sees a drag
    // and not a single jump. The last frame lets it react to the last step. The finger stays down,
    // so the caller has to release it.
    auto drag = [&](float from, float to) {
        finger.Press({200, from});
        for (int32_t i = 1; i <= 5; ++i) {
            Frame();
            finger.Move({200, Mix(from, to, static_cast<float>(i) / 5)});
        }
        Frame();
    };
    using Movement = ScrollView::Movement;
    // The content is pulled down at its top. An elastic or a free view follows, but only a free one stays there.
    for (auto [movement, least, most, end] :
         {std::tuple{Movement::Clamped, 0.0f, 0.0f, 0.0f}, std::tuple{Movement::Elastic, 50.0f, 150.0f, 0.0f},
          std::tuple{Movement::Free, 150.0f, 200.0f, 160.0f}}) {
        view->movement = movement;
        // Without inertia, what moves after the release can only be the view's return to its
        // bounds.
        view->inertia = false;
        view->SetVerticalPosition(1);
        Frame();
        drag(400, 200);
        // Content that is pulled down has a negative position, so the sign is turned. The finger
        // moves 200, and the limits say how much of that each kind may follow.
        EXPECT_GE(-Top(*view), least - 0.01f);
        EXPECT_LE(-Top(*view), most + 0.01f);
        finger.Release();
        // Gives an elastic view the time to return to its top.
        Frame(60);
        EXPECT_NEAR(-Top(*view), end, 1);
    }
    // After a flick, the content moves on and gets slower. A touch stops it.
    view->movement = Movement::Elastic;
    view->inertia = true;
    view->SetVerticalPosition(1);
    Frame();
    drag(100, 250);
    float released = Top(*view);
    finger.Release();
    Frame(10);
    float later = Top(*view);
    EXPECT_GT(later, released + 10);
    // The touch must hold the content near the place it had reached, though it was still moving.
    finger.Press({200, 200});
    Frame(10);
    EXPECT_NEAR(Top(*view), later, 10);
    finger.Release();
    Frame(2);
    // If the content is shorter than the viewport, its position is 0, and it rests at the top.
    for (const Ref<SceneObject>& row : List<Ref<SceneObject>>(content->Children())) Destroy(row);
    AddRows(1);
    Frame(120);
    EXPECT_EQ(view->NormalizedPosition(), Vector2(0, 0));
    EXPECT_NEAR(Top(*view), 0, 0.5f);
}

}  // namespace
}  // namespace platform
