/*
 * Loads two pages from their prefabs, fills their lists and checks the rows that appear. Each test
 * opens a screen, copies the loaded page under a new canvas, hands over its data and runs some
 * frames before it looks at sizes, row classes or the focus. The classes before the tests mostly
 * declare links and copy data into texts. At the end, each test saves a picture, destroys the
 * scene and closes the screen, in this order.
 */
#include <gtest/gtest.h>

#include "engine_core/common_ui/lists/dynamic_scroll_base.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "platform/animation/animator.h"
#include "platform/assets/assets.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"
#include "platform/ui/pointers.h"

// Lists and rows of the game that have no layout of their own.
namespace engine_core::common_ui {

// As an Object, an entry is handed to rows as a Ref, and the test uses the same Ref to ask a list
// for the row that shows it.
struct NewsEntry final : Object {
    NewsEntry(std::string title, std::string date) : title(std::move(title)), date(std::move(date)) {}
    std::string title;
    std::string date;
};

// One row class serves three kinds of list below. An entry has nothing for the icon, so
// SetDataProtected leaves that link alone.
class BulletinScrollItem : public ScrollItemBase<NewsEntry> {
public:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> dateText;
    Link<Image> iconImage;

protected:
    void SetDataProtected(const Ref<NewsEntry>& data, CancellationToken) override {
        titleText->SetText(data->title);
        dateText->SetText(data->date);
    }
};
COMPONENT(BulletinScrollItem, titleText, dateText, iconImage)

class BulletinScroll : public SelectablePoolScrollGridBase<BulletinScrollItem, NewsEntry> {};
COMPONENT(BulletinScroll)
class NewsBannerScroll : public BannerScrollBase<BulletinScrollItem, NewsEntry> {};
COMPONENT(NewsBannerScroll)
class NewsTabList : public SelectableUnPoolListUIBase<BulletinScrollItem, NewsEntry> {};
COMPONENT(NewsTabList)

class NewsListPage : public Component {
public:
    Link<OrnTextUI> titleText;
    Link<NewsBannerScroll> bannerScroll;
    Link<BulletinScroll> newsScroll;
    Link<NewsTabList> pinned;
    Link<CommonButton> backButton;
};
COMPONENT(NewsListPage, titleText, bannerScroll, newsScroll, pinned, backButton)

// Entries of two kinds, whose heights depend on their texts.
class RemarkItem : public ScrollDynamicItemBase<std::string> {
public:
    Link<OrnTextUI> messageText;

protected:
    void SetDataProtected(const std::string& message, CancellationToken) override {
        messageText->SetPlainText(message);
    }
};
COMPONENT(RemarkItem, messageText)
class RemarkNoticeItem : public RemarkItem {};
COMPONENT(RemarkNoticeItem)
class RemarkSelector : public ScrollDynamicItemSelector {
public:
    Ref<RemarkItem> line;
    Ref<RemarkNoticeItem> notice;

    // Chooses the row class by the first character: "* Tomas has left" gets the notice, "Hello!"
    // the line. An empty text gets the line too. RemarkNoticeItem adds nothing to RemarkItem, so
    // only its class tells the two apart.
    Ref<ScrollDynamicItem> GetItem(const Ref<Object>& entry) override {
        return DataOf<std::string>(entry).starts_with("*") ? Ref<ScrollDynamicItem>(notice) : line;
    }
};
COMPONENT(RemarkSelector, line, notice)
class RemarkScroll : public DynamicScrollBase<RemarkSelector> {};
COMPONENT(RemarkScroll)
class RemarkPage : public Component {
public:
    Link<RemarkScroll> chat;
};
COMPONENT(RemarkPage, chat)

TEST(DefaultListsTest, EntriesMayDifferInKindAndSize) {
    Screen::Open({.title = "Chat"});
    {
        Ref<SceneObject> canvas = SceneObject::CreateRectangle("Canvas");
        canvas->Add<CanvasScaler>();
        canvas->Add<Canvas>();
        AssetResult<Ref<RemarkPage>> loaded = Assets::Load<RemarkPage>("RemarkPage.prefab");
        // Blocks until loading has ended, because the next line needs the result.
        loaded.WaitInPlace();
        Ref<RemarkPage> page = Copy(loaded.Result(), canvas.get());
        // With the animator off, no animation can change the page while the test measures it.
        page->Get<Animator>()->SetEnabled(false);
        for (int i = 0; i < 3; ++i) FrameLoop::RunFrame(1.0 / 60);
        std::string story =
            "Yesterday we trained until the lights went out, and then we found out that nobody had the "
            "key to the changing room, so we all went home in our boots.";
        page->chat->SetItems(List<std::string>{"Hello!", story, "* Tomas has left"});
        for (int i = 0; i < 3; ++i) FrameLoop::RunFrame(1.0 / 60);
        List<Ref<ScrollDynamicItem>> rows = page->chat->GetScrollDynamicItems();
        ASSERT_EQ(rows.Count(), 3);
        // The story is long enough to wrap over several lines, so its row must be more than 50
        // units taller than the one with a single word. A list that gave all rows the same height
        // would fail here.
        EXPECT_GT(rows[1]->UITransform().Size().y, rows[0]->UITransform().Size().y + 50);
        // A notice is also a RemarkItem, so the test has to ask for the derived class. The cast
        // gives an empty Ref for a plain line.
        EXPECT_TRUE(As<RemarkNoticeItem>(rows[2]) && !As<RemarkNoticeItem>(rows[0]));
        Screen::SavePicture(testing::TempDir() + "default_chat.png");
    }
    // The block above has ended, so the test's own Refs to the page are gone before the scene is
    // destroyed.
    World::DestroyScene(true);
    Screen::Close();
}

TEST(DefaultListsTest, ShowTheirEntries) {
    Screen::Open({.title = "Lists"});
    {
        Ref<SceneObject> canvas = SceneObject::CreateRectangle("Canvas");
        canvas->Add<CanvasScaler>();
        canvas->Add<Canvas>();
        AssetResult<Ref<NewsListPage>> loaded = Assets::Load<NewsListPage>("NewsListPage.prefab");
        loaded.WaitInPlace();
        Ref<NewsListPage> page = Copy(loaded.Result(), canvas.get());
        // This is the state of an open page.
        page->Get<Animator>()->SetEnabled(false);
        // The animator is off and can't fade the page in, so the test sets the alpha itself.
        page->Get<CanvasGroup>()->alpha = 1;
        List<Ref<NewsEntry>> entries;
        // Dates are only shown as text, so it does no harm that they run on to "2026/12/60".
        for (int32_t day = 1; day <= 60; ++day) {
            entries.Add(
                New<NewsEntry>("Match day " + std::to_string(day) + ": all results", "2026/12/" + std::to_string(day)));
        }
        page->newsScroll->SetItemDataList(entries);
        // Three entries have to give three pages, which is checked below. All three lists share
        // the same entry objects.
        page->bannerScroll->SetItemDataList({entries[0], entries[1], entries[2]});
        page->pinned->SetItemDataList({entries[0], entries[1]});
        for (int i = 0; i < 10; ++i) FrameLoop::RunFrame(1.0 / 60);
        Ref<BulletinScrollItem> third = page->newsScroll->GetItemUI(entries[2]);
        // The lines below follow this Ref, so the test has to stop here if no row shows the entry.
        ASSERT_TRUE(third);
        EXPECT_GT(third->Size().y, 100);
        EXPECT_EQ(third->titleText->Text(), entries[2]->title);
        TestPointer finger;
        // The touch goes to a point on the screen and not to the row itself, so the tap only
        // counts if the row can really be reached there. The frame between press and release lets
        // the list see both.
        finger.Press(TestPointer::MiddleOf(third->Owner()));
        FrameLoop::RunFrame(1.0 / 60);
        finger.Release();
        for (int i = 0; i < 10; ++i) FrameLoop::RunFrame(1.0 / 60);
        // A tap on a row has to move the focus of its list to that row's entry.
        EXPECT_EQ(page->newsScroll->FocusedItemData().Value(), entries[2]);
        EXPECT_EQ(page->bannerScroll->GetPageCount(), 3);
        EXPECT_TRUE(page->pinned->GetItemUI(entries[1])->Owner().IsActiveInHierarchy());
        Screen::SavePicture(testing::TempDir() + "default_lists.png");
    }
    World::DestroyScene(true);
    Screen::Close();
}

}  // namespace engine_core::common_ui
