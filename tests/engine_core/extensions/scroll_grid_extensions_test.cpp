/*
 * Checks that a grid keeps its scroll position when its entries are replaced, and that a short
 * swipe turns a page. The fixture makes a view of 1000 by 1000 whose items have the same size, so
 * one entry fills one page and distances are easy to read as parts of a page. Frames must run for
 * the delayed replacement and for touches to take effect.
 */
#include "engine_core/extensions/scroll_grid_extensions.h"

#include "engine_core/utilities/scroll_grid_swipe.h"
#include "framework/ui/scroll_grid.h"
#include "tests/platform/ui/ui_test.h"

using namespace engine_core;

namespace {

class PlainItem : public ScrollGridItem {
    void OnSetView(const Ref<Object>&) override {}
};

struct PlainEntry final : Object {};

class ScrollGridExtensionsTest : public UiTest {
protected:
    void SetUp() override {
        // The base class goes first, because the grid is added below root.
        UiTest::SetUp();
        Ref<SceneObject> object = Add("grid", root, {0, 0, 1000, 1000});
        object->Add<TouchArea>();
        grid = object->Add<ScrollGrid>();
        grid->content = &Rectangle(SceneObject::Create("content", object.get()));
        Rectangle(item).SetSizeDelta({1000, 1000});
        grid->itemPrefab = item->Add<PlainItem>();
    }
    static List<Ref<Object>> Entries(int32_t count) {
        List<Ref<Object>> entries = List<Ref<Object>>::Empty();
        for (int32_t i = 0; i < count; ++i) entries.Add(New<PlainEntry>());
        return entries;
    }

    Ref<SceneObject> item = SceneObject::CreateTemplate("item");
    Ref<ScrollGrid> grid;
};

TEST_F(ScrollGridExtensionsTest, NewEntriesLeaveTheGridWhereItIs) {
    for (auto type : {GridSettings::ScrollType::Vertical, GridSettings::ScrollType::Horizontal}) {
        grid->type = type;
        grid->SetItems(Entries(11), true);
        for (float position : {0.0f, 0.3f, 1.0f}) {
            grid->SetScrollValueNormalized(position, true);
            extensions::SetItemsKeepScrollPosition(*grid, Entries(21));
            // A vertical grid that stood at 0 is expected at 1 after the change. Every other
            // position, and 0 in a horizontal grid, stays as it was.
            bool isLowerEnd = position == 0 && !grid->CanHorizontalScroll();
            EXPECT_NEAR(grid->GetScrollValueNormalized(), isLowerEnd ? 1 : position, 0.001f);
        }
        Task<> later = extensions::SetItemsKeepScrollPositionAsync(*grid, Entries(3));
        // The asynchronous form leaves the old entries in place until a frame has run.
        EXPECT_EQ(grid->GetItems().Count(), 21);
        Frame();
        EXPECT_EQ(grid->GetItems().Count(), 3);
    }
}

TEST_F(ScrollGridExtensionsTest, AShortSwipeTurnsThePage) {
    grid->type = GridSettings::ScrollType::HorizontalPage;
    Ref<utilities::ScrollGridSwipe> swipe = [&] {
        Ref<SceneObject> object = SceneObject::Create("swipe", root.get());
        // The object stays inactive until the grid is assigned, so the component never becomes
        // active without one.
        object->SetActive(false);
        Ref<utilities::ScrollGridSwipe> added = object->Add<utilities::ScrollGridSwipe>();
        added->scrollGrid = grid;
        object->SetActive(true);
        return added;
    }();
    grid->SetItems(Entries(3), true);
    auto drag = [&](float way) {
        TestPointer finger;
        finger.Press({500, 500});
        Frame();
        // The finger covers the way in five equal steps with a frame after each, as in a real
        // drag. The ten frames after the release let the page settle before it is read.
        for (int32_t i = 1; i <= 5; ++i) {
            finger.Move({500 + way * static_cast<float>(i) / 5, 500});
            Frame();
        }
        finger.Release();
        Frame(10);
        return grid->CurrentPage();
    };
    // A fifth of the page width is too little, but 350 of 1000 is enough, although it is less than
    // half. Even 600 turns one page only. Each drag starts from the page where the last one ended.
    EXPECT_EQ(drag(-200), 0);
    EXPECT_EQ(drag(-350), 1);
    EXPECT_EQ(drag(-600), 2);
    EXPECT_EQ(drag(350), 1);
}

}  // namespace
