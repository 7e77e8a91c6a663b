/*
 * Fills a grid with numbered entries, moves it by calls, fingers, wheel or buttons, and compares
 * the numbers then visible with the expected run. Fill gives the entry at index i the number i, so
 * a number on the screen is also an index in the list. Shown runs a frame and then reads the views
 * by their position, not by their order in the scene, and From builds the run to compare with.
 * With three cells across and three down, a full viewport is nine entries, and the first one is a
 * multiple of three when the list scrolls by rows.
 */
#include "framework/ui/scroll_grid.h"

#include "framework/ui/scroll_cancel_handler.h"
#include "framework/ui/scroll_grid_controller.h"
#include "platform/objects/component_class.h"
#include "tests/platform/ui/ui_test.h"

using namespace framework;

namespace {

struct Entry final : Object {
    explicit Entry(int32_t number) : number(number) {}
    int32_t number;
};

// Keeps what the grid last told it, so that a test can read the bound entry and the mark directly
// from the view. Sending on cancel plays the part of an item that claims the touch for itself.
class EntryView : public ScrollGridItem, public IScrollCancelHandler {
public:
    Stream<> OnScrollCancelRequestedAsObservable() const override { return cancel; }

    // Stays at -1 until the first binding, a number that no entry of Fill has.
    int32_t shown = -1;
    int32_t bindings = 0;
    bool isMarked = false;
    Subject<> cancel;

protected:
    void OnSetView(const Ref<Object>& value) override {
        shown = Cast<Entry>(value)->number;
        ++bindings;
    }
    void OnSelectedItem() override { isMarked = true; }
    void OnDeselectItem() override { isMarked = false; }
};
COMPONENT(EntryView)

// A viewport of 300 by 300 in the middle of the canvas; cells of 100 by 100.
class ScrollGridTest : public UiTest {
protected:
    using ScrollType = GridSettings::ScrollType;

    // The grid needs its content, prefab and type before the first Fill. Tests that want another
    // type set it themselves and then call Fill.
    void SetUp() override {
        UiTest::SetUp();
        // The centre of this rectangle is (450, 450), the point where Drag presses, so a change
        // here has to be made there too.
        Ref<SceneObject> object = Add("grid", root, {300, 300, 300, 300});
        object->Add<TouchArea>();
        grid = object->Add<ScrollGrid>();
        grid->content = &Rectangle(SceneObject::Create("content", object.get()));
        item = SceneObject::CreateTemplate("item");
        Rectangle(item).SetSizeDelta({100, 100});
        grid->itemPrefab = item->Add<EntryView>();
        grid->type = ScrollType::Vertical;
    }
    // With isReset the list returns to its start; without it the grid tries to keep its scroll
    // position.
    void Fill(int32_t count, bool isReset = true) {
        List<Ref<Entry>> entries = List<Ref<Entry>>::Empty();
        for (int32_t i = 0; i < count; ++i) entries.Add(New<Entry>(i));
        grid->SetItems(entries, isReset);
    }
    // Includes views that lie outside the viewport, which is why Shown still has to test each
    // position.
    List<Ref<EntryView>> Views() { return grid->Owner().GetAllInChildren<EntryView>(); }
    // The entries in view, from the upper left to the lower right.
    std::vector<int32_t> Shown() {
        Frame();
        std::vector<std::pair<std::pair<float, float>, int32_t>> found;
        // A view counts as visible if its centre is within the viewport, so a row that is cut by
        // an edge is in or out as a whole.
        Rect view = Rectangle(&grid->Owner()).WorldRect();
        for (const Ref<EntryView>& item : Views()) {
            Vector2 middle = item->UITransform().WorldRect().Center();
            // World y grows upwards, so it is negated to sort the top row first. Rounding makes
            // the views of a row equal in y despite small float errors, and x then decides.
            if (view.Contains(middle)) found.push_back({{-std::round(middle.y), std::round(middle.x)}, item->shown});
        }
        std::sort(found.begin(), found.end());
        std::vector<int32_t> shown;
        for (const auto& [place, entry] : found) shown.push_back(entry);
        return shown;
    }
    // Presses in the middle of the grid and moves in equal steps, one per frame, so the speed at
    // release depends on both arguments: 500 in 6 frames is about 83 a frame.
    void Drag(Vector2 way, int32_t frames = 6) {
        finger.Press({450, 450});
        Frame();
        for (int32_t i = 1; i <= frames; ++i) {
            finger.Move(Vector2{450, 450} + way * (static_cast<float>(i) / static_cast<float>(frames)));
            Frame();
        }
        finger.Release();
        Frame();
    }
    // From(498) is 498 to 506, and a count of 0 gives an empty list.
    static std::vector<int32_t> From(int32_t first, int32_t count = 9) {
        std::vector<int32_t> numbers(static_cast<size_t>(count));
        for (int32_t i = 0; i < count; ++i) numbers[i] = first + i;
        return numbers;
    }

    Ref<SceneObject> item;
    Ref<ScrollGrid> grid;
    TestPointer finger;
};

TEST_F(ScrollGridTest, AFewViewsShowALongListWhereverItIs) {
    Fill(1000);
    EXPECT_EQ(Shown(), From(0));
    List<Ref<EntryView>> views = Views();
    // Nine cells are visible, and three more views make one spare row for scrolling.
    EXPECT_EQ(views.Count(), 12);
    // Entry 500 is in row 166, as 500 / 3 rounds down to 166, and that row begins with 166 * 3 =
    // 498.
    grid->ScrollToItemIndex(500);
    EXPECT_EQ(Shown(), From(498));
    grid->BringIntoView(501);
    EXPECT_EQ(Shown(), From(498)) << "It is there already";
    // Entry 3 lies above the viewport, so its row becomes the top one.
    grid->BringIntoView(3);
    EXPECT_EQ(Shown(), From(3));
    // Zero is the far end and one is the start. The 1000 entries fill 334 rows, the last holding
    // only entry 999, so the last three rows show 3 + 3 + 1 entries from 993 on.
    grid->SetScrollValueNormalized(0, true);
    EXPECT_EQ(Shown(), (std::vector<int32_t>{993, 994, 995, 996, 997, 998, 999}));
    grid->SetScrollValueNormalized(1, false);
    EXPECT_EQ(Shown(), From(0));
    // Compares the references themselves: the same objects have been bound to other entries.
    EXPECT_EQ(Views(), views) << "Scrolling makes no views";
}

// The wheel event is handed on to an enabled ScrollView further up when the grid has no use for
// it, and stays with the grid when the grid moves.
TEST_F(ScrollGridTest, TheWheelMovesNeitherPagesNorAFixedListButTheListAround) {
    struct Case {
        ScrollType type;
        bool isInteractable;
        bool moves;
    };
    Ref<ScrollView> around = root->Add<ScrollView>();
    // Free movement has no bounds to hold the outer content, so each notch that reaches it shows
    // as a change of position.
    around->movement = ScrollView::Movement::Free;
    around->content = &Rectangle(SceneObject::Create("content", root.get()));
    for (const Case& each : {Case{ScrollType::Vertical, true, true},
                             {ScrollType::Vertical, false, false},
                             {ScrollType::Horizontal, false, false},
                             {ScrollType::HorizontalPage, true, false},
                             {ScrollType::VerticalPage, true, false}}) {
        for (bool isInList : {false, true}) {
            for (float notches : {-1.0f, 1.0f}) {
                SCOPED_TRACE(testing::Message() << NameOf(each.type) << " " << isInList << " " << notches);
                // Disabled, the outer view stands for having no list around, and must not move in
                // either case.
                around->SetEnabled(isInList);
                grid->type = each.type;
                grid->interactable = each.isInteractable;
                Fill(100);
                // From the middle there is room both ways, so a notch in either direction can move
                // the list.
                grid->SetScrollValueNormalized(0.5f, true);
                const Vector2 own = grid->content->AnchoredPosition(), outer = around->content->AnchoredPosition();
                PointerEvent wheel;
                wheel.scroll = {0, notches};
                grid->OnScroll(wheel);
                EXPECT_EQ(grid->content->AnchoredPosition() != own, each.moves);
                EXPECT_EQ(around->content->AnchoredPosition() != outer, isInList && !each.moves);
            }
        }
    }
}

// Views are rebound while the list flies, so each of the 90 frames is checked: the first visible
// entry must begin a row, and the rest must follow without a gap.
TEST_F(ScrollGridTest, AFlingShowsEachEntryInItsPlace) {
    Fill(3000);
    Drag({0, 500});
    for (int i = 0; i < 90; ++i) {
        std::vector<int32_t> shown = Shown();
        ASSERT_FALSE(shown.empty());
        ASSERT_EQ(shown.front() % 3, 0);
        ASSERT_EQ(shown, From(shown.front(), static_cast<int32_t>(shown.size()))) << i;
    }
    // The finger alone covers 500, which is five rows or 15 entries. A first entry above 50 means
    // at least 17 rows, so the list must have gone on after the release.
    EXPECT_GT(Shown().front(), 50);
}

// What is kept is the relative position, not the entry. Of 33 rows, 30 can be scrolled past, and
// half is row 15 with entry 45; of 333 rows it is half of 330, row 165 with entry 495.
TEST_F(ScrollGridTest, ARefreshKeepsItsPlaceOrReturns) {
    Fill(99);
    grid->SetScrollValueNormalized(0.5f, true);
    EXPECT_EQ(Shown(), From(45));
    Fill(999, false);
    EXPECT_EQ(Shown(), From(495));
    Fill(3, false);
    EXPECT_EQ(Shown(), From(0, 3));
    // All entries were visible, so the list counts as being at its start.
    Fill(99, false);
    EXPECT_EQ(Shown(), From(0));
    Fill(0);
    EXPECT_EQ(Shown(), From(0, 0));
}

// 25 entries make pages of 9, 9 and 7. A pull of 200 is more than half of the 300 wide page, so
// both ways of snapping must turn it.
TEST_F(ScrollGridTest, PagesFollowTheFinger) {
    struct Case {
        ScrollType type;
        // The way the finger goes to reach the next page: to the left for horizontal pages,
        // upwards for vertical ones.
        Vector2 next;
    };
    for (auto snap : {ScrollGrid::PagingSnapType::Nearest, ScrollGrid::PagingSnapType::DragDirection}) {
        for (Case c : {Case{ScrollType::HorizontalPage, {-1, 0}}, Case{ScrollType::VerticalPage, {0, 1}}}) {
            SCOPED_TRACE(std::string(NameOf(c.type)) + " " + std::string(NameOf(snap)));
            std::vector<int32_t> pages;
            // Declared after pages, so it is destroyed before the list that the handler writes to.
            SubscriptionBag bag;
            grid->OnChangedPage().Subscribe(bag, [&](int32_t page) { pages.push_back(page); });
            grid->type = c.type;
            grid->pagingSnap = snap;
            Fill(25);
            EXPECT_EQ(grid->PageCount(), 3);
            Drag(c.next * 200);
            Frame(10);
            EXPECT_EQ(Shown(), From(9));
            Drag(c.next * 200);
            Frame(10);
            EXPECT_EQ(Shown(), From(18, 7));
            // There are only three pages.
            Drag(c.next * 200);
            // The pull past the last page has to come back first, and 40 frames leave it more time
            // than the 10 of a page turn.
            Frame(40);
            EXPECT_EQ(Shown(), From(18, 7));
            Drag(c.next * -200);
            Frame(10);
            grid->PrevPage();
            Frame(10);
            EXPECT_EQ(Shown(), From(0));
            EXPECT_EQ(grid->CurrentPage(), 0);
            // Repeated reports of the same page are merged, so only the order of the changes is
            // checked.
            pages.erase(std::unique(pages.begin(), pages.end()), pages.end());
            EXPECT_EQ(pages, (std::vector<int32_t>{0, 1, 2, 1, 0}));
            grid->SetPage(2, false);
            EXPECT_EQ(Shown(), From(18, 7));
            // Twelve entries make two pages, so page 2 becomes page 1, with entries 9 to 11.
            Fill(12, false);
            EXPECT_EQ(grid->CurrentPage(), 1) << "A shorter list has no third page";
            EXPECT_EQ(Shown(), From(9, 3));
        }
    }
}

TEST_F(ScrollGridTest, ALoopNeverEnds) {
    grid->type = ScrollType::HorizontalPage;
    grid->isLoop = true;
    // One cell each way puts a single entry on a page, so page and entry numbers are the same.
    grid->verticalGridInfo = grid->horizontalGridInfo = {SpacingType::FixedItemCount, 0, 1};
    Fill(5);
    // Seven steps back through five pages cross the seam twice, from 0 to 4.
    for (int32_t page : {4, 3, 2, 1, 0, 4, 3}) {
        grid->PrevPage();
        Frame(10);
        EXPECT_EQ(Shown(), From(page, 1));
        EXPECT_EQ(grid->CurrentPage(), page);
    }
    Drag({-200, 0});
    Frame(10);
    EXPECT_EQ(Shown(), From(4, 1));
    // Page numbers wrap around as well: 7 is 2 more than the five pages.
    grid->SetPage(7, false);
    EXPECT_EQ(Shown(), From(2, 1));
    Fill(1);
    Drag({-200, 0});
    EXPECT_EQ(grid->content->AnchoredPosition().x, 0) << "A single page goes nowhere";
}

// A step is a row of three entries. Six rows with three visible leave three steps, and a button
// disappears when there is nothing more on its side.
TEST_F(ScrollGridTest, StepsByLinesEndAtTheEnds) {
    Fill(18);
    Ref<SceneObject> buttons = Add("buttons", root, {0, 0, 100, 100});
    Ref<ScrollGridController> controller = buttons->Add<ScrollGridController>();
    controller->targetScrollGrid = grid;
    controller->type = ScrollGridController::ScrollType::Item;
    controller->prevButton = Add("prev", buttons, {0, 0, 50, 50})->Add<OrnButton>();
    controller->nextButton = Add("next", buttons, {50, 0, 50, 50})->Add<OrnButton>();
    Frame();
    auto buttonsShown = [&] {
        return std::pair(controller->prevButton->Owner().IsActiveSelf(),
                         controller->nextButton->Owner().IsActiveSelf());
    };
    EXPECT_EQ(buttonsShown(), std::pair(false, true));
    controller->Next();
    Frame(10);
    EXPECT_EQ(Shown(), From(3));
    EXPECT_EQ(buttonsShown(), std::pair(true, true));
    // Two of these steps reach the last position, whose first entry is 9; the other three must
    // change nothing.
    for (int i = 0; i < 5; ++i) {
        controller->Next();
        Frame(10);
    }
    EXPECT_EQ(Shown(), From(9));
    EXPECT_EQ(buttonsShown(), std::pair(true, false));
    // Two entries fit into the viewport, so there is no way to go and both buttons are hidden.
    Fill(2);
    Frame(2);
    EXPECT_EQ(buttonsShown(), std::pair(false, false));
}

// A cancel request from an item ends the drag for the current touch only; the next press scrolls
// again.
TEST_F(ScrollGridTest, ALongTapInAnItemHoldsTheList) {
    Fill(99);
    Frame();
    finger.Press({450, 450});
    Frame();
    // Sent while the finger is down and before it moves, since the move of 100 after it would
    // otherwise scroll by a row.
    Views()[0]->cancel.Send();
    finger.Move({450, 550});
    Frame(2);
    EXPECT_EQ(Shown(), From(0));
    finger.Release();
    Frame();
    Drag({0, 100});
    EXPECT_NE(Shown(), From(0));
}

// With DragDirection a pull of 200 would turn the page, so staying on page 0 shows that the drag
// was ignored. The begin and end events must be missing too.
TEST_F(ScrollGridTest, DragsMoveNothingWhileItIsSwitchedOff) {
    grid->type = ScrollType::HorizontalPage;
    grid->pagingSnap = ScrollGrid::PagingSnapType::DragDirection;
    grid->interactable = false;
    Fill(99);
    int events = 0;
    grid->OnBeginDragEvent().Subscribe([&](Unit) { ++events; });
    grid->OnEndDragEvent().Subscribe([&](Unit) { ++events; });
    Drag({-200, 0});
    Frame(10);
    EXPECT_EQ(grid->CurrentPage(), 0);
    EXPECT_EQ(events, 0);
}

// Views are reused for other entries, so a mark has to be taken off and put back as its entry
// leaves and returns. The helper looks at hidden views too, where a stale mark would be found.
TEST_F(ScrollGridTest, MarksGoWithTheEntries) {
    auto marked = [&] {
        std::vector<int32_t> entries;
        for (const Ref<EntryView>& view : Views()) {
            if (view->isMarked) entries.push_back(view->shown);
        }
        std::sort(entries.begin(), entries.end());
        return entries;
    };
    grid->selectMode = ScrollGrid::SelectModeType::Single;
    Fill(99);
    grid->GetItem(grid->GetItems()[1])->SelectItem();
    // In single mode this replaces entry 1, which was chosen through its view.
    grid->SelectItem(3);
    EXPECT_EQ(marked(), (std::vector<int32_t>{3}));
    grid->SetScrollValueNormalized(0, true);
    EXPECT_EQ(marked(), std::vector<int32_t>());
    grid->SetScrollValueNormalized(1, true);
    EXPECT_EQ(marked(), (std::vector<int32_t>{3}));
    grid->selectMode = ScrollGrid::SelectModeType::Multiple;
    // Each call toggles, and entry 3 is still selected from before: 3, then 3 and 1, then 3, 1 and
    // 2, then 1 and 2, then only 2.
    for (int32_t index : {1, 2, 3, 1}) grid->SelectItem(index);
    EXPECT_EQ(marked(), (std::vector<int32_t>{2}));
    grid->DeselectAllItems();
    EXPECT_EQ(marked(), std::vector<int32_t>());
}

// A viewport of 500 by 500 holds five cells each way, 25 in all, and the selection must survive
// the new layout.
TEST_F(ScrollGridTest, ANewSizeOfTheViewportIsFilled) {
    grid->selectMode = ScrollGrid::SelectModeType::Single;
    Fill(99);
    grid->SelectItem(4);
    Rectangle(&grid->Owner()).SetSize({500, 500});
    EXPECT_EQ(Shown(), From(0, 25));
    EXPECT_EQ(grid->SelectedItemIndexList(), List<int32_t>{4});
}

TEST_F(ScrollGridTest, AViewMayRefreshTheGridWhileItIsMade) {
    bool isFirst = true;
    grid->OnInstantiatedItemEvent().Subscribe([&](const auto&) {
        // The Fill in here makes the grid start over while the outer Fill is still creating views.
        // The flag is cleared before the call, so views made by the inner Fill do not start yet
        // another one. The later list of five must win.
        if (std::exchange(isFirst, false)) Fill(5);
    });
    Fill(99);
    EXPECT_EQ(Shown(), From(0, 5));
}

}  // namespace
