/*
 * Lists of messages with chosen heights are scrolled, resized and extended, and the tests compare
 * where the rows stand. For each message the selector picks one of two templates, and the
 * MessageView made from it takes its height from the message. Shown runs a frame and reads back
 * the visible rows as pairs of number and distance from the top. Each row has a gap of 2 above it,
 * so without margins row n of height h starts at 2 + n * (h + 2), less the distance scrolled.
 */
#include "framework/ui/scroll_dynamic.h"

#include "platform/objects/component_class.h"
#include "tests/platform/ui/ui_test.h"

using namespace framework;

namespace {

struct Message final : Object {
    Message(int32_t number, float height, bool isNotice) : number(number), height(height), isNotice(isNotice) {}
    int32_t number;
    float height;
    bool isNotice;
};

class MessageView : public ScrollDynamicItem {
public:
    // The height has to change first, because RecalculateSize makes the list take up the new one.
    void Grow(float by) {
        UITransform().SetHeight(UITransform().Size().y + by);
        RecalculateSize();
    }
    Ref<Message> shown;

protected:
    // One view shows many messages in turn, so its number and height must both be set anew each
    // time.
    void OnSetView(const Ref<Object>& value) override {
        shown = Cast<Message>(value);
        UITransform().SetHeight(shown->height);
    }
};
COMPONENT(MessageView)

class MessageSelector : public ScrollDynamicItemSelector {
public:
    Ref<ScrollDynamicItem> message, notice;
    Ref<ScrollDynamicItem> GetItem(const Ref<Object>& item) override {
        return Cast<Message>(item)->isNotice ? notice : message;
    }
};

// A viewport of 300 by 300.
class ScrollDynamicTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        Ref<SceneObject> object = Add("list", root, {300, 300, 300, 300});
        object->Add<TouchArea>();
        list = object->Add<ScrollDynamic>();
        list->content = &Rectangle(SceneObject::Create("content", object.get()));
        Ref<MessageSelector> selector = object->Add<MessageSelector>();
        // The order matters to the test of reuse, which expects type 0 for messages and 1 for
        // notices.
        selector->message = templates[0]->Add<MessageView>();
        selector->notice = templates[1]->Add<MessageView>();
        list->itemSelector = selector;
    }
    // Every fifth message is a notice.
    void Fill(int32_t count, float height) {
        List<Ref<Message>> messages = List<Ref<Message>>::Empty();
        for (int32_t i = 0; i < count; ++i) messages.Add(New<Message>(i, height, i % 5 == 4));
        list->SetItems(messages);
    }
    List<Ref<MessageView>> Views() { return list->Owner().GetAllInChildren<MessageView>(); }
    // The number of each visible message, and its distance from the top of the viewport.
    std::vector<std::pair<int32_t, int32_t>> Shown() {
        // The frame lets the list lay out its rows before they are measured.
        Frame();
        std::vector<std::pair<int32_t, int32_t>> shown;
        Rect view = Rectangle(&list->Owner()).WorldRect();
        for (const Ref<MessageView>& item : Views()) {
            Rect place = item->UITransform().WorldRect();
            // Rows that only touch an edge don't count as visible. World y grows upwards, so the
            // distance below is taken from the upper edges and is negative for a row that begins
            // above the viewport.
            if (place.YMax() <= view.y || place.y >= view.YMax()) continue;
            shown.emplace_back(item->shown->number, std::lround(view.YMax() - place.YMax()));
        }
        // Views are reused, so their order in the hierarchy says nothing about the order of the
        // messages.
        std::sort(shown.begin(), shown.end());
        return shown;
    }
    using Places = std::vector<std::pair<int32_t, int32_t>>;

    std::array<Ref<SceneObject>, 2> templates = {SceneObject::CreateTemplate("message"),
                                                 SceneObject::CreateTemplate("notice")};
    Ref<ScrollDynamic> list;
};

TEST_F(ScrollDynamicTest, LaysOutWhatTheViewportReaches) {
    list->marginTop = 10;
    list->marginBottom = 20;
    Fill(5, 150);
    // The rows begin at 10 + 2 = 12 and 12 + 152 = 164. A third would begin at 316, below the
    // viewport of 300, so it isn't laid out yet.
    EXPECT_EQ(list->GetScrollDynamicItems().Count(), 2);
    EXPECT_EQ(list->content->Size().y, 30 + 2 * 152);
    EXPECT_EQ(Shown(), (Places{{0, 12}, {1, 164}}));
    list->ScrollToEnd(true);
    // The end is that of the rows laid out so far; reaching it brings in one more.
    EXPECT_EQ(list->GetScrollDynamicItems().Count(), 3);
    list->ForceLoadAll();
    EXPECT_EQ(list->content->Size().y, 30 + 5 * 152);
    list->ScrollToEnd(false);
    // The content is 790 long and scrolled by 790 - 300 = 490, so row 3 stands at 12 + 3 * 152 -
    // 490 = -22.
    EXPECT_EQ(Shown(), (Places{{3, -22}, {4, 130}}));
    list->ScrollToFirst(true);
    EXPECT_EQ(Shown(), (Places{{0, 12}, {1, 164}}));
}

TEST_F(ScrollDynamicTest, WhatGrowsMovesTheRest) {
    Fill(5, 80);
    Places before = Shown();
    EXPECT_EQ(before, (Places{{0, 2}, {1, 84}, {2, 166}, {3, 248}}));
    float length = list->content->Size().y;
    Views()[1]->Grow(40);
    // Only the rows below the one that grew move, each by 40.
    EXPECT_EQ(Shown(), (Places{{0, 2}, {1, 84}, {2, 206}, {3, 288}}));
    EXPECT_EQ(list->content->Size().y, length + 40);
    Views()[1]->Grow(-100);
    // Row 1 is now 80 + 40 - 100 = 20 high. Row 2 starts at 84 + 20 + 2 = 106, and row 4 comes
    // into view.
    EXPECT_EQ(Shown(), (Places{{0, 2}, {1, 84}, {2, 106}, {3, 188}, {4, 270}}));
}

TEST_F(ScrollDynamicTest, AFewViewsServeALongList) {
    Fill(1000, 60);
    list->ForceLoadAll();
    int32_t made = list->Owner().GetAllInChildren<MessageView>(true).Count();
    // All 1000 rows have a place, but only those near the viewport have a view.
    EXPECT_LT(made, 15);
    for (float position : {0.0f, 0.7f, 0.25f, 1.0f, 0.5f}) {
        list->ScrollTo(position, true);
        Places shown = Shown();
        ASSERT_GE(shown.size(), 5u);
        for (auto [number, place] : shown) {
            float start = 2 + static_cast<float>(number) * 62 - list->content->AnchoredPosition().y;
            // Shown rounds to whole units, which can be off by 0.5.
            EXPECT_NEAR(static_cast<float>(place), start, 0.6f) << position;
        }
        // A view may be reused only for messages of its own template.
        for (const Ref<MessageView>& view : Views()) EXPECT_EQ(view->TypeId(), view->shown->isNotice ? 1 : 0);
    }
    EXPECT_LT(list->Owner().GetAllInChildren<MessageView>(true).Count(), 20);
}

TEST_F(ScrollDynamicTest, AFlingIsNotStoppedByWhatIsNotLaidOutYet) {
    Fill(1000, 60);
    Frame();
    // Only the first rows are laid out at this moment, so the end of the content is near and has
    // to move on ahead of the fling.
    list->SetVelocity({0, 3000});
    Frame(60);
    // By then, the content has moved three fifths of its whole way.
    EXPECT_GT(list->content->AnchoredPosition().y, 1200);
}

TEST_F(ScrollDynamicTest, NewEntriesComeInAtTheirEnd) {
    auto add = [&](int32_t number) { list->AddItem(New<Message>(number, 100, false)); };
    list->SetItems(List<Ref<Object>>::Empty());
    add(0);
    EXPECT_EQ(Shown(), (Places{{0, 2}}));
    for (int32_t i : {1, 2, 3, 4}) add(i);
    // The rows start at 2, 104 and 206; the next would start at 308.
    EXPECT_EQ(list->GetScrollDynamicItems().Count(), 3) << "The rest waits until it is reached";
    list->isAlignmentReverse = true;
    list->Refresh();
    // Reversed, the newest entry stands at the top and pushes the older ones down by 102.
    EXPECT_EQ(Shown(), (Places{{2, 206}, {3, 104}, {4, 2}}));
    add(5);
    EXPECT_EQ(Shown(), (Places{{3, 206}, {4, 104}, {5, 2}}));
}

TEST_F(ScrollDynamicTest, AWideTemplateFillsTheViewport) {
    Rectangle(templates[0]).SetAnchors({0, 1}, {1, 1});
    Rectangle(templates[0]).SetSizeDelta({-20, 50});
    Fill(1, 80);
    // The width is that of the viewport less 20. The template's height of 50 gives way to the
    // message's 80.
    EXPECT_EQ(Views()[0]->UITransform().Size(), Vector2(280, 80));
}

TEST_F(ScrollDynamicTest, RowsFollowAnotherWidthAndStayWhereTheyWere) {
    Rectangle(templates[0]).SetAnchors({0, 1}, {1, 1});
    Rectangle(templates[0]).SetSizeDelta({0, 50});
    Fill(20, 100);
    list->ScrollToEnd(true);
    Places end = Shown();
    Rectangle(&list->Owner()).SetWidth(500);
    EXPECT_EQ(Shown(), end);
    EXPECT_EQ(Views()[0]->UITransform().Size().x, 500);
}

TEST_F(ScrollDynamicTest, BeginsAtTheEndOfALongList) {
    Fill(500, 98);
    list->ShowEnd();
    // With 98 + 2 = 100 per row, the last three rows fill the 300 of the viewport.
    EXPECT_EQ(Shown(), (Places{{497, 2}, {498, 102}, {499, 202}}));
    // The layout begins at the end, without first going through the 500 rows.
    EXPECT_LT(list->GetScrollDynamicItems().Count(), 20);
    // Earlier messages appear when the player scrolls up, and nothing jumps.
    list->content->SetAnchoredPosition(list->content->AnchoredPosition() - Vector2{0, 250});
    EXPECT_EQ(Shown(), (Places{{494, -48}, {495, 52}, {496, 152}, {497, 252}}));
    // Checked over a second frame, because rows added above must not push the visible ones away
    // later.
    EXPECT_EQ(Shown(), (Places{{494, -48}, {495, 52}, {496, 152}, {497, 252}}));
    // The limit of 400 steps only guards against an endless loop: at 250 each they cover 100000,
    // twice the length of the list.
    for (int32_t i = 0; i < 400 && Shown().front().first > 0; ++i) {
        list->content->SetAnchoredPosition(list->content->AnchoredPosition() - Vector2{0, 250});
    }
    EXPECT_EQ(Shown().front().first, 0);
    EXPECT_EQ(list->GetScrollDynamicItems().Count(), 500);
    // The new message is below the visible ones.
    list->AddItem(New<Message>(500, 98, false));
    list->ForceLoadAll();
    list->StopMovement();
    list->ScrollToEnd(true);
    EXPECT_EQ(Shown().back(), (std::pair{500, 202}));
    // A list that is shorter than the viewport begins at its top.
    Fill(2, 98);
    list->ShowEnd();
    EXPECT_EQ(Shown(), (Places{{0, 2}, {1, 102}}));
}

TEST_F(ScrollDynamicTest, ALongListThatBeganAtItsEndStaysWhereItWasAtAnotherWidth) {
    Fill(500, 98);
    list->ShowEnd();
    list->content->SetAnchoredPosition(list->content->AnchoredPosition() - Vector2{0, 250});
    Places before = Shown();
    Rectangle(&list->Owner()).SetWidth(500);
    // Only the rows near the end are laid out here, and the new width must not shift them.
    EXPECT_EQ(Shown(), before);
}

}  // namespace
