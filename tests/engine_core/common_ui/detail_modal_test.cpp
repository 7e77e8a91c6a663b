/*
 * Checks a window that shows one card and can turn to others with two arrow buttons. CardWindows
 * builds the window in code, OpenCard opens it with a card and perhaps a list, and Press clicks an
 * arrow. The window notes each card that it managed to show, and the tests compare these notes
 * with the expected order. Two switches, one on the window and one on the card, make showing slow
 * or make it fail.
 */
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/detail_modal_base.h"
#include "engine_core/common_ui/modals/modal_managers.h"
#include "platform/objects/component_class.h"
#include "tests/platform/ui/ui_test.h"

namespace engine_core::common_ui {
namespace {

struct Card final : Object {
    bool isDamaged = false;
};

// The tests fill this in three ways: with a card alone, with a card and a list of cards, or with a
// card and a list on the screen.
struct CardDetailModalArgs {
    DetailPages<Card> pages;
};
class CardDetailModal;
// This is only declared and has no body. Its return type ties the window class to its ModalType
// and its arguments.
[[maybe_unused]] WindowType<CardDetailModal, ModalType::SceneCardPieceDetail, CardDetailModalArgs> TypeOfWindow(
    const CardDetailModal*);

class CardDetailModal : public DetailModalBase<CardDetailModal, Card> {
public:
    // A card is added only at the end of SetDataAsync, so one whose showing was cancelled or
    // failed is missing here.
    List<Ref<Card>> shown = List<Ref<Card>>::Empty();
    bool isSlow = false;

protected:
    Task<> SetDataAsync(Ref<Card> card, CancellationToken token) override {
        // The token ends this wait when a newer turn replaces this one, so the older card never
        // reaches the list of shown ones.
        if (isSlow) co_await WaitFrames(2, token);
        if (card->isDamaged) throw InvalidOperationError("It can't be shown");
        shown.Add(card);
    }
};
COMPONENT(CardDetailModal)

class CardWindows : public framework::ModalManager<ModalType> {
    Task<Ref<ModalWindow>> OnLoadModalResource(ModalType) override {
        original = SceneObject::CreateTemplate("window");
        Ref<CardDetailModal> window = original->Add<CardDetailModal>();
        window->flipperUI = SceneObject::Create("flipper", original.get())->Add<FlipperUI>();
        // Pointers to members let one loop create both buttons and put each into its place in the
        // flipper.
        for (Maybe<CommonButton> FlipperUI::* button : {&FlipperUI::previousButton, &FlipperUI::nextButton}) {
            (*window->flipperUI).*button = SceneObject::Create("button", original.get())->Add<CommonButton>();
        }
        co_return window;
    }
    // Keeps the template that the window was built on for as long as the manager exists.
    Ref<SceneObject> original;
};

class CardItem : public ScrollItemBase<Card> {
    void SetDataProtected(const Ref<Card>&, CancellationToken) override {}
};
class CardList : public SelectableUnPoolListUIBase<CardItem, Card> {};
COMPONENT(CardItem)
COMPONENT(CardList)

class DetailModalTest : public UiTest {
protected:
    // Reads the result without running a frame, so it suits only windows that open at once. The
    // test with a damaged card waits for the opening itself.
    Ref<CardDetailModal> OpenCard(DetailPages<Card> pages) {
        Ref<CardWindows> windows = root->Add<CardWindows>();
        return As<CardDetailModal>(windows->OpenModalAsync({}, Box(CardDetailModalArgs{std::move(pages)})).Result());
    }
    static void Press(const Link<CommonButton>& button) {
        // A button ignores clicks for a moment after the last one. This second lets that pause
        // pass, so each press counts.
        FrameLoop::RunFrame(1);
        PointerEvent touch;
        button->OnPointerClick(touch);
    }

    List<Ref<Card>> cards = {New<Card>(), New<Card>(), New<Card>()};
};

TEST_F(DetailModalTest, TheArrowsLeadAroundAListAndPastItsEmptyPlaces) {
    // The window starts at the last place. Next leads around the end to the first card, and
    // previous leads back around to the last.
    Ref<CardDetailModal> window = OpenCard({cards[2], List<Ref<Card>>{cards[0], {}, cards[2]}});
    Press(window->flipperUI->nextButton);
    Press(window->flipperUI->previousButton);
    EXPECT_EQ(window->shown, (List<Ref<Card>>{cards[2], cards[0], cards[2]}));

    // A single card leaves nothing to turn to, so the arrows are hidden.
    EXPECT_FALSE(OpenCard(cards[0])->flipperUI->Owner().IsActiveSelf());
    // The list has lost this entry before the window opens.
    EXPECT_FALSE(OpenCard({cards[1], List<Ref<Card>>{cards[0], cards[2]}})->flipperUI->Owner().IsActiveSelf());
}

TEST_F(DetailModalTest, TheListBelowGoesAlong) {
    Ref<SceneObject> item = SceneObject::CreateTemplate("item");
    Ref<CardList> list = Add("list", root, {0, 0, 300, 300})->Add<CardList>();
    list->listItemUIPrefab = item->Add<CardItem>();
    list->listItemRoot = &list->GetTransform();
    list->SetItemDataList(cards);
    // The window gets the list itself and not just its cards, so turning a page also moves the
    // list's focus, and changes to the list reach the window.
    Ref<CardDetailModal> window = OpenCard({cards[1], *list});
    EXPECT_EQ(list->FocusedItemData().Value(), cards[1]);
    Press(window->flipperUI->nextButton);
    EXPECT_EQ(list->FocusedItemData().Value(), cards[2]);
    // The list loses the entry that the window shows.
    list->SetItemDataList({cards[0], cards[1]});
    EXPECT_EQ(window->shown, (List<Ref<Card>>{cards[1], cards[2], cards[0]}));
    // An empty list offers no replacement, so the window keeps the card that it showed last.
    list->ClearItemDataList();
    EXPECT_EQ(window->CurrentData(), cards[0]);
}

TEST_F(DetailModalTest, TheLastOfManyQuickTurnsCounts) {
    Ref<CardDetailModal> window = OpenCard({cards[0], cards});
    // Set only after opening, because OpenCard needs the first card to appear at once.
    window->isSlow = true;
    Press(window->flipperUI->nextButton);
    // Only one frame passes before this second press, but a slow card needs two. The turn to
    // cards[1] is therefore still waiting and gets replaced, and just cards[2] is noted.
    Press(window->flipperUI->nextButton);
    Frame(4);
    EXPECT_EQ(window->shown, (List<Ref<Card>>{cards[0], cards[2]}));
}

// If nobody handled the failure, the game would return to the title.
TEST_F(DetailModalTest, WhatCantBeShownOnlyEndsTheWindow) {
    // Any exception that reaches the log fails the test. The listener has to be removed at the
    // end, or it would go on judging later tests.
    int listener = Log::AddListener([](const LogLine& line) { EXPECT_NE(line.kind, LogKind::Exception) << line.text; });
    cards[0]->isDamaged = true;
    Ref<CardWindows> windows = root->Add<CardWindows>();
    Task<Ref<ModalWindow>> opening = windows->OpenModalAsync({}, Box(CardDetailModalArgs{cards[0]}));
    while (!opening.IsDone()) Frame(1);
    // The task itself doesn't fail. It still delivers the window, whose state tells what went
    // wrong.
    EXPECT_EQ(opening.Result()->State(), ModalState::OpenError);
    EXPECT_FALSE(windows->GetTopModalWindow());

    Ref<CardDetailModal> window = OpenCard({cards[2], cards});
    Press(window->flipperUI->nextButton);
    Frame(4);
    // A failure while turning pages closes the window as well, and the Ref turns empty once it is
    // destroyed.
    EXPECT_FALSE(window);
    Log::RemoveListener(listener);
}

}  // namespace
}  // namespace engine_core::common_ui
