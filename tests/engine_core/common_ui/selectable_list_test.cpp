#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"
#include "platform/ui/layout_groups.h"
#include "tests/platform/ui/ui_test.h"
#include "tests/support/finish.h"

using namespace engine_core;
using namespace engine_core::common_ui;

namespace {

struct Player final : Object {
    explicit Player(int32_t number) : number(number) {}
    int32_t number;
};

class PlayerItem : public ScrollItemBase<Player> {
public:
    CancellationToken token;

protected:
    void SetDataProtected(const Ref<Player>&, CancellationToken rxToken) override { token = std::move(rxToken); }
};
COMPONENT(PlayerItem)

class PlayerGrid : public SelectablePoolScrollGridBase<PlayerItem, Player> {};
class PlayerList : public SelectableUnPoolListUIBase<PlayerItem, Player> {};
class PlayerBanners : public BannerScrollBase<PlayerItem, Player> {};
COMPONENT(PlayerGrid)
COMPONENT(PlayerList)
COMPONENT(PlayerBanners)

class SelectableListTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        item = SceneObject::CreateTemplate("item");
        Rectangle(item).SetSizeDelta({100, 100});
        item->Add<TouchArea>();
        Ref<PlayerItem> view = item->Add<PlayerItem>();
        view->button = item->Add<CommonButton>();
        view->selectionUI = SceneObject::Create("mark", item.get())->Add<SelectionUI>();
        holder = Add("list", root, {0, 0, 300, 300});
        holder->Add<TouchArea>();
    }
    template <class Kind>
    Ref<Kind> AddGrid(ScrollGrid::SelectModeType mode = ScrollGrid::SelectModeType::Single) {
        Ref<ScrollGrid> grid = holder->Add<ScrollGrid>();
        grid->content = &Rectangle(SceneObject::Create("content", holder.get()));
        grid->itemPrefab = item->Get<PlayerItem>();
        grid->type = GridSettings::ScrollType::Vertical;
        grid->selectMode = mode;
        holder->SetActive(false);
        Ref<Kind> list = holder->Add<Kind>();
        list->scrollGrid = grid;
        holder->SetActive(true);
        return list;
    }
    static List<Ref<Player>> Players(int32_t count) {
        List<Ref<Player>> players = List<Ref<Player>>::Empty();
        for (int32_t i = 0; i < count; ++i) players.Add(New<Player>(i));
        return players;
    }
    void Tap(const Ref<PlayerItem>& view) {
        TestPointer finger;
        FrameLoop::RunFrame(1);
        finger.Press(TestPointer::MiddleOf(view->Owner()));
        Frame();
        finger.Release();
        Frame();
    }
    static bool IsMarked(const Ref<PlayerItem>& view) { return view->selectionUI->Owner().IsActiveSelf(); }

    Ref<SceneObject> item;
    Ref<SceneObject> holder;
};

TEST_F(SelectableListTest, HoldingAnEntryHasASoundOnlyIfItDoesSomething) {
    auto sfx = sounds::SfxManager::Instance();
    Finish(sfx->LoadCueSheetAsync("Button"));
    Ref<PlayerGrid> list = AddGrid<PlayerGrid>();
    List<Ref<Player>> players = Players(1);
    list->SetItemDataList(players);
    auto isHeard = [&] {
        TestPointer finger;
        Frame();
        finger.Press(TestPointer::MiddleOf(list->GetItemUI(players[0])->Owner()));
        Frame(18);
        bool isPlaying = sfx->GetOrnSource().IsPlaying();
        finger.Release();
        Frame(60);
        return isPlaying;
    };
    EXPECT_FALSE(isHeard());
    struct Screen : TapTarget, Component {
        using TapTarget::OnHold;
    };
    root->Add<Screen>()->OnHold(list, [] {});
    EXPECT_TRUE(isHeard());
    // So do entries whose views are made later.
    list->SetItemDataList(Players(9));
    players = List<Ref<Player>>{list->DataList()[8]};
    EXPECT_TRUE(isHeard());
}

TEST_F(SelectableListTest, TheFocusFollowsClicksInAGrid) {
    Ref<PlayerGrid> list = AddGrid<PlayerGrid>();
    List<Ref<Player>> players = Players(50);
    std::vector<int32_t> focused;
    std::string order;
    list->FocusedItemData().Subscribe(*list, [&](const Ref<Player>& player) {
        focused.push_back(player ? player->number : -1);
        order += "focus ";
    });
    list->OnClickItem().Subscribe(
        *list, [&](const Ref<Player>& player) { order += "click " + std::to_string(player->number); });
    list->SetItemDataList(players);
    EXPECT_TRUE(IsMarked(list->GetItemUI(players[0])));
    order = "";
    Tap(list->GetItemUI(players[4]));
    EXPECT_EQ(order, "focus click 4");
    EXPECT_TRUE(IsMarked(list->GetItemUI(players[4])));
    EXPECT_FALSE(IsMarked(list->GetItemUI(players[0])));
    // The same entry stays selected, even if its place changes.
    list->SetItemDataList({players[7], players[4]});
    EXPECT_EQ(list->FocusedItemData().Value(), players[4]);
    EXPECT_TRUE(IsMarked(list->GetItemUI(players[4])));
    list->FocusNextData();
    EXPECT_TRUE(IsMarked(list->GetItemUI(players[7])));
    list->SetItemDataList({players[7], players[4]}, players[4]);
    EXPECT_TRUE(IsMarked(list->GetItemUI(players[4])));
    list->SetItemDataList({players[1]});
    list->ClearItemDataList();
    EXPECT_EQ(focused, (std::vector<int32_t>{-1, 0, 4, 7, 4, 1, -1}));
    EXPECT_TRUE(list->DataList().IsEmpty());
    EXPECT_THROW(list->FocusData(Ref<Player>()), ArgumentNullError);
}

TEST_F(SelectableListTest, AnUpdatedListStaysWhereItWas) {
    Ref<PlayerGrid> list = AddGrid<PlayerGrid>();
    List<Ref<Player>> players = Players(60);
    list->UpdateItemDataList(players);
    EXPECT_EQ(list->GetScrollValueNormalized(), 1) << "The first entries begin at the top";
    list->SetScrollValueNormalized(0.5f, true);
    players.RemoveAt(59);
    list->UpdateItemDataList(players);
    EXPECT_NEAR(list->GetScrollValueNormalized(), 0.5f, 0.01f);
    EXPECT_TRUE(list->GetItemUI(players[30]));
    list->SetItemDataList(players);
    EXPECT_EQ(list->GetScrollValueNormalized(), 1);
}

TEST_F(SelectableListTest, AListWithoutAFirstFocusOnlyHasAChosenOne) {
    Ref<PlayerGrid> list = AddGrid<PlayerGrid>();
    list->beginsFocused = false;
    List<Ref<Player>> players = Players(5);
    list->SetItemDataList(players);
    EXPECT_FALSE(list->FocusedItemData().Value());
    EXPECT_FALSE(IsMarked(list->GetItemUI(players[0])));
    Tap(list->GetItemUI(players[2]));
    EXPECT_EQ(list->FocusedItemData().Value(), players[2]);
}

TEST_F(SelectableListTest, AGridForSeveralMarksEachClickOnce) {
    Ref<PlayerGrid> list = AddGrid<PlayerGrid>(ScrollGrid::SelectModeType::Multiple);
    List<Ref<Player>> players = Players(5);
    list->SetItemDataList(players);
    Tap(list->GetItemUI(players[2]));
    Tap(list->GetItemUI(players[3]));
    Tap(list->GetItemUI(players[2]));
    std::vector<bool> marked;
    for (const Ref<Player>& player : players) marked.push_back(IsMarked(list->GetItemUI(player)));
    EXPECT_EQ(marked, (std::vector<bool>{true, false, false, true, false}));
}

TEST_F(SelectableListTest, EachBindingHasItsOwnToken) {
    Ref<SceneObject> row = Copy(item.get(), root.get());
    Ref<PlayerItem> view = row->Get<PlayerItem>();
    view->SetData(New<Player>(1));
    CancellationToken first = view->token;
    view->SetData(New<Player>(2));
    CancellationToken second = view->token;
    EXPECT_TRUE(first.IsCancelled());
    EXPECT_FALSE(second.IsCancelled());
    EXPECT_THROW(view->SetData({}), ArgumentNullError);
    EXPECT_FALSE(second.IsCancelled());
    EXPECT_EQ(view->CurrentData()->number, 2);
    DestroyNow(row.get());
    EXPECT_TRUE(second.IsCancelled());
}

TEST_F(SelectableListTest, AnUnpooledListKeepsItsViews) {
    holder->Add<HorizontalLayoutGroup>();
    item->Add<LayoutElement>()->preferredWidth = 100;
    item->Get<LayoutElement>()->preferredHeight = 100;
    Ref<PlayerList> list = holder->Add<PlayerList>();
    list->listItemUIPrefab = item->Get<PlayerItem>();
    list->listItemRoot = &holder->GetTransform();
    list->emptyText = SceneObject::Create("empty", root.get())->Add<OrnTextUI>();
    List<Ref<Player>> players = Players(5);
    auto shown = [&] {
        std::vector<int32_t> numbers;
        for (const Ref<PlayerItem>& view : holder->GetAllInChildren<PlayerItem>()) {
            numbers.push_back(view->CurrentData()->number);
        }
        return numbers;
    };
    list->SetItemDataList(players);
    EXPECT_EQ(shown(), (std::vector<int32_t>{0, 1, 2, 3, 4}));
    EXPECT_FALSE(list->emptyText->Owner().IsActiveSelf());
    Ref<PlayerItem> last = list->GetItemUI(players[4]);
    list->SetItemDataList({players[3], players[2]}, players[2]);
    EXPECT_EQ(shown(), (std::vector<int32_t>{3, 2}));
    EXPECT_EQ(list->GetItemUI(players[4]), last) << "Hidden, not gone";
    EXPECT_TRUE(IsMarked(list->GetItemUI(players[2])));
    list->SetItemDataList({players[2], players[3]});
    EXPECT_TRUE(IsMarked(list->GetItemUI(players[2]))) << "In another view";
    EXPECT_FALSE(IsMarked(list->GetItemUI(players[3])));
    // A click is only reported. The owner of the list decides which entry is selected.
    int32_t clicked = -1;
    list->OnClickItem().Subscribe(*list, [&](const Ref<Player>& player) { clicked = player->number; });
    Tap(list->GetItemUI(players[3]));
    EXPECT_EQ(clicked, 3);
    EXPECT_EQ(list->FocusedItemData().Value(), players[2]);
    list->ClearItemDataList();
    EXPECT_EQ(shown(), std::vector<int32_t>());
    EXPECT_TRUE(list->emptyText->Owner().IsActiveSelf());
}

TEST_F(SelectableListTest, BannersTurnByThemselvesWhileNobodyDragsThem) {
    Ref<PlayerBanners> list = AddGrid<PlayerBanners>();
    Ref<SceneObject> dot = SceneObject::CreateTemplate("dot"), dots = SceneObject::Create("dots", root.get());
    list->indicatorPrefab = dot->Add<ObjectActivator>();
    list->indicatorPrefab->targetObject = SceneObject::Create("on", dot.get());
    list->indicatorParent = &dots->GetTransform();
    list->showSingleDot = false;
    list->scrollGrid->type = GridSettings::ScrollType::HorizontalPage;
    list->scrollGrid->isLoop = true;
    list->scrollGrid->horizontalGridInfo = list->scrollGrid->verticalGridInfo = {SpacingType::FixedItemCount, 0, 1};
    std::vector<std::pair<int32_t, int32_t>> pages;
    list->OnChangePage().Subscribe(*list, [&](std::pair<int32_t, int32_t> change) { pages.push_back(change); });
    auto dotsShown = [&] {
        std::string shown;
        for (const Ref<ObjectActivator>& each : dots->GetAllInChildren<ObjectActivator>()) {
            shown += each->targetObject->IsActiveSelf() ? "o" : ".";
        }
        return shown;
    };
    list->SetItemDataList(Players(3));
    EXPECT_EQ(dotsShown(), "o..");
    for (int i = 0; i < 51; ++i) FrameLoop::RunFrame(0.1);
    Frame(10);
    EXPECT_EQ(dotsShown(), ".o.");
    TestPointer finger;
    finger.Press({150, 150});
    Frame();
    finger.Move({130, 150});
    for (int i = 0; i < 80; ++i) FrameLoop::RunFrame(0.1);
    EXPECT_EQ(dotsShown(), ".o.");
    finger.Move({10, 150});
    Frame();
    finger.Release();
    Frame(10);
    EXPECT_EQ(dotsShown(), "..o");
    EXPECT_EQ(pages, (std::vector<std::pair<int32_t, int32_t>>{{-1, 0}, {0, 1}, {1, 2}}));
    list->SetItemDataList(Players(1));
    EXPECT_FALSE(dots->IsActiveSelf());
}

struct PlayerScreen : Component, TapTarget {
    void Bind(const Ref<PlayerBanners>& list) {
        OnTurn(list, [this](const Ref<Player>& player) { log += std::to_string(player->number); });
        OnTurn(list, [this](Ref<Player> player, CancellationToken token) { return Load(player->number, token); });
    }
    Task<> Load(int32_t number, CancellationToken token) {
        log += Format("({0}", number);
        co_await Delay(1000, std::move(token));
        log += Format("{0})", number);
    }
    std::string log;
};

TEST_F(SelectableListTest, WhatACarouselHasComeToIsLoadedOnceItRests) {
    Ref<PlayerBanners> list = AddGrid<PlayerBanners>();
    list->turnsByItself = false;
    list->scrollGrid->type = GridSettings::ScrollType::HorizontalPage;
    list->scrollGrid->isLoop = true;
    list->scrollGrid->horizontalGridInfo = list->scrollGrid->verticalGridInfo = {SpacingType::FixedItemCount, 0, 1};
    list->SetItemDataList(Players(3));
    Frame(2);
    Ref<PlayerScreen> screen = SceneObject::Create("screen")->Add<PlayerScreen>();
    screen->Bind(list);
    auto turn = [&](int32_t page, int32_t frames) {
        list->scrollGrid->SetPage(page, true);
        Frame(frames);
    };
    // The list turns to the next page and back, and then on to another page before it has arrived.
    turn(1, 10);
    turn(0, 60);
    turn(1, 10);
    turn(2, 40);
    turn(1, 100);
    EXPECT_EQ(screen->log, "1012(21(11)");
}

}  // namespace
