/*
 * Builds a small club scene from a root page manager, a shop section with its own child manager,
 * and a few pages, then drives it by touches, the back key and direct calls. The strings failing
 * and hanging choose the hook in which the news page throws or stops; tests set them before
 * opening that page, and SetUp clears them. Open runs a page change to its end, while calls on the
 * root itself leave it running so that a test can act in between. TearDown requires that neither a
 * cover nor a touch guard has been left behind.
 */
#include "engine_core/apps/app_manager.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/pages/root_page_manager_base.h"
#include "platform/objects/component_class.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::pages {
namespace {

ENUM(ClubPageType, ClubHome, ClubNews, ClubShop)
ENUM(ClubShopPageType, ClubShopTop, ClubShopDetail)

using common_data::LockTargetContentType;

// Compared with the hook's name in ClubNewsPage::Fail. It lives outside the page because a test
// sets it before there need be any page object to configure.
std::string failing;
std::string hanging;

class ClubRoot : public RootPageManagerBase<ClubRoot, ClubPageType> {
protected:
    // The shop is a page of the root and also manages pages of its own, so its prefab is looked up
    // by a manager address and the others by a page address.
    std::string GetPagePrefabAddress(ClubPageType page) const override {
        return page == ClubPageType::ClubShop ? PageManagerAddress(page) : PageAddress(page);
    }
};

struct ClubNewsPageArgs {
    std::string headline = "None";
};
// Ties page types to the arguments they take. The shop takes a destination among its own pages,
// which lets one call on the root open a page inside the section, as
// To<ClubShop>(To<ClubShopDetail>(...)) does.
PAGE(ClubPageType::ClubNews, ClubNewsPageArgs)
PAGE(ClubPageType::ClubShop, Destination<ClubShopPageType>)
PAGE(ClubShopPageType::ClubShopDetail, ClubNewsPageArgs)

class ClubHomePage : public PageBase<ClubRoot> {
public:
    Link<common_ui::CommonButton> guildButton;
    // Stored in the button's click event by name, so renaming it means changing the string in
    // OnPreOpen and the METHODS entry too.
    void Visit() { ++visits; }
    int32_t visits = 0;

protected:
    Task<PageResult> OnPreOpen() override {
        // The home page can be opened repeatedly. Without this check a second opening would add
        // another lock target and store a second click, and one touch would then count as two
        // visits.
        if (!guildButton->Get<common_ui::ContentLockTargetUI>()) {
            auto target = guildButton->Owner().Add<common_ui::ContentLockTargetUI>();
            target->lockTargetContentTypeList = {LockTargetContentType::Guild};
            target->lockObject = SceneObject::Create("Lock", &guildButton->Owner());
            guildButton->onClick.stored.Add({this, "Visit", {}});
        }
        co_return PageResult::Success;
    }
};

class ClubNewsPage : public PageBase<ClubRoot, ClubNewsPageArgs> {
public:
    using PageBase::Arguments;
    Link<common_ui::CommonButton> backButton;

protected:
    Task<PageResult> OnPreOpen() override {
        // The marker is what turns an ordinary button into one that leads back. It is added once,
        // however often the page is opened.
        if (!backButton->Get<PageBackButtonMarker>()) backButton->Owner().Add<PageBackButtonMarker>();
        return Fail("pre-open");
    }
    Task<PageResult> OnBeforeFadeIn() override { return Fail("before fade-in"); }

private:
    // The name is taken by value because the coroutine is suspended after the caller's temporary
    // string is gone. Waiting one frame first makes the error arise while the opening is already
    // under way, not inside the call that started it.
    Task<PageResult> Fail(std::string hook) {
        co_await NextFrame();
        if (hook == failing) throw InvalidOperationError(hook);
        // The wait is given the page's destroy token, so that it is tied to the life of the page
        // and not to that of the test.
        if (hook == hanging) co_await Never(DestroyToken());
        co_return PageResult::Success;
    }
};

class ClubShopPageManager : public ChildPageManagerBase<ClubRoot, ClubShopPageType> {};
class ClubShopTopPage : public PageBase<ClubShopPageManager> {};
class ClubShopDetailPage : public PageBase<ClubShopPageManager, ClubNewsPageArgs> {
public:
    using PageBase::Arguments;
    bool isEdited = false;

protected:
    bool HasChanges() const override { return isEdited; }
    // Runs once the page may be left, so a page that was left with changes no longer counts as
    // edited.
    Task<PageResult> OnPreClose() override {
        isEdited = false;
        co_return PageResult::Success;
    }
};

COMPONENT(ClubHomePage, guildButton)
METHODS(ClubHomePage, Visit)
COMPONENT(ClubNewsPage, backButton)
COMPONENT(ClubShopPageManager)
COMPONENT(ClubShopTopPage)
COMPONENT(ClubShopDetailPage)

class PageManagersTest : public GameScreenTest {
protected:
    // User data is released first, so content unlocked by one test is still locked in the next.
    void SetUp() override {
        GameScreenTest::SetUp();
        failing.clear();
        hanging.clear();
        common_data::UserDataManager::ReleaseInstance();
        Ref<SceneObject> scene = SceneObject::CreateRectangle("Club");
        // The object stays inactive until the root has its canvas. Activated earlier, the root
        // would start without one.
        scene->SetActive(false);
        Ref<Canvas> canvas = scene->Add<Canvas>();
        scene->Add<CanvasScaler>();
        scene->Add<ClubRoot>()->canvas = canvas;
        scene->SetActive(true);
        root = ClubRoot::Instance();
    }
    // The cover is checked before the base class tears down, because the check needs the UI. The
    // reference to the root is dropped before the test asks whether the instance is gone.
    void TearDown() override {
        ExpectFree();
        root = nullptr;
        GameScreenTest::TearDown();
        EXPECT_FALSE(ClubRoot::ExistsInstance());
    }
    // Checks that nothing covers the pages, and that they can be touched.
    void ExpectFree() {
        // Gives fades and guards that are still running time to finish before their state is read.
        Frames(40);
        EXPECT_TRUE(ui->IsScreenTransitionClosed());
        EXPECT_FALSE(ui->IsActiveTouchGuard());
    }
    // Waits until the question is open, and touches one of its buttons.
    void Answer(const std::string& text) {
        const SceneObject& button = ButtonOf(*ui->frontModalManager, text);
        Frames(60);
        Tap(button);
    }
    // An error thrown in a page's hook comes out of this call, which the tests of failing pages
    // rely on.
    PageResult Open(Destination<ClubPageType> page) { return Run(root->OpenPageAsync(std::move(page), {})); }

    Ref<ClubRoot> root;
};

TEST_F(PageManagersTest, ButtonsAndKeysLeadBack) {
    EXPECT_EQ(apps::AppManager::Instance()->CurrentIRootPageManager(), root);
    Open(ClubPageType::ClubHome);
    Open(To<ClubPageType::ClubNews>({"Cup final"}));
    auto news = Cast<ClubNewsPage>(root->CurrentPageObject());
    EXPECT_EQ(news->Manager(), root);
    EXPECT_EQ(news->Arguments().headline, "Cup final");
    Frames(20);

    Tap(news->backButton->Owner());
    Frames(60);
    EXPECT_EQ(root->CurrentPageType(), ClubPageType::ClubHome);
    // Goes forward again to the news page that Back has just left. The pointer to it from before
    // is still used below.
    Run(root->PageManager::NextPageAsync());
    // The same key press is tried twice: with the flag set the news page stays, and with the flag
    // cleared it gives way to the home page.
    news->disableAndroidBackKey = true;
    news->OnClickAndroidBackKey();
    Frames(60);
    EXPECT_EQ(root->CurrentPageType(), ClubPageType::ClubNews);
    news->disableAndroidBackKey = false;
    news->OnClickAndroidBackKey();
    Frames(60);
    EXPECT_EQ(root->CurrentPageType(), ClubPageType::ClubHome);
    // The home page was opened first, so there is nothing before it. Back then reports Cancel
    // instead of failing.
    EXPECT_EQ(Run(root->BackPageAsync()), PageResult::Cancel);
}

TEST_F(PageManagersTest, ASectionGoesBackToItsFirstPage) {
    Open(ClubPageType::ClubHome);
    Open(ClubPageType::ClubShop);
    auto shop = Cast<ClubShopPageManager>(root->CurrentPageObject());
    Run(shop->OpenPageAsync(ClubShopPageType::ClubShopDetail, {}));
    // This call gives no task to wait for, so the next line watches the section's page type
    // instead.
    shop->TryOpenFirstPage();
    Run(WaitUntil([&] { return shop->CurrentPageType() == ClubShopPageType::ClubShopTop; }));
    Frames(30);
    // The results are ignored because the number of steps may exceed the history: once home is
    // reached, a further Back is cancelled and stays there.
    for (int32_t step = 0; step < 3; ++step) Run(root->BackPageAsync());
    EXPECT_EQ(root->CurrentPageType(), ClubPageType::ClubHome);
}

TEST_F(PageManagersTest, ChangesAreLeftOnlyByWhoAgrees) {
    Open(ClubPageType::ClubHome);
    Open(To<ClubPageType::ClubShop>(To<ClubShopPageType::ClubShopDetail>({"Boots"})));
    auto shop = Cast<ClubShopPageManager>(root->CurrentPageObject());
    auto detail = Cast<ClubShopDetailPage>(shop->CurrentPageObject());
    EXPECT_EQ(detail->Arguments().headline, "Boots");

    detail->isEdited = true;
    const auto& buttons = Texts().Button();
    // The page can be left by Back or in another way.
    for (bool isBack : {true, false}) {
        // Both ways out must ask the same question, although one goes back inside the history and
        // the other opens a new page from outside the section.
        auto leave = [&] { return isBack ? root->BackPageAsync() : root->OpenPageAsync(ClubPageType::ClubNews, {}); };
        // The task is kept and not run to its end here, since it can't finish before the question
        // has been answered.
        Task<PageResult> leaving = leave();
        Answer(buttons.Cancel());
        EXPECT_EQ(Run(leaving), PageResult::Cancel);
        EXPECT_EQ(root->CurrentPageObject(), shop);
        // The second way out is tried on the same page, so the first question must have gone
        // completely, with its touch guard.
        ExpectFree();
    }
    Task<PageResult> leaving = root->BackPageAsync();
    Answer(buttons.DoMove());
    EXPECT_EQ(Run(leaving), PageResult::Success);
    EXPECT_EQ(root->CurrentPageType(), ClubPageType::ClubHome);
}

TEST_F(PageManagersTest, APagePointsAtWhatWasJustOpened) {
    auto& status = User().ContentLockStatusData();
    Open(ClubPageType::ClubHome);
    EXPECT_EQ(status.HighlightingContentType(), LockTargetContentType::None);
    auto home = Cast<ClubHomePage>(root->CurrentPageObject());
    // The reference stays in use after the home page is opened again, so the lock must be the same
    // object and not a new one.
    const SceneObject& lock = *home->guildButton->Get<common_ui::ContentLockTargetUI>()->lockObject;
    EXPECT_TRUE(lock.IsActiveSelf());

    status.AddUnlockedContentTypes(LockTargetContentType::Guild);
    // Unlocking and highlighting are separate steps: the first hides the lock, the second makes
    // the button stand out. Both show when the page is next opened.
    status.UpdateHighlightingContentType(LockTargetContentType::Guild);
    Open(ClubPageType::ClubHome);
    EXPECT_FALSE(lock.IsActiveSelf());
    auto canvas = home->guildButton->Get<Canvas>();
    // Sorting of its own lifts the button above the rest of the page, and this is how the test
    // recognises the highlight.
    EXPECT_TRUE(canvas->overridesSorting);
    // The first touch removes the sign of newly unlocked content. The button also works without it.
    for (int32_t visits : {1, 2}) {
        Frames(20);
        Tap(home->guildButton->Owner());
        EXPECT_EQ(home->visits, visits);
        EXPECT_FALSE(canvas->overridesSorting);
    }
}

// The first page of a scene opens behind a cover, which the previous scene has closed.
TEST_F(PageManagersTest, AFailedPageLeavesNoCover) {
    Run(ui->OpenScreenTransitionUIAsync(true));
    failing = "pre-open";
    EXPECT_THROW(Open(ClubPageType::ClubNews), InvalidOperationError);
    ExpectFree();
    for (const char* hook : {"pre-open", "before fade-in"}) {
        // The home page is opened without a failure, so that each hook fails during a change from
        // a page that works.
        failing.clear();
        Open(ClubPageType::ClubHome);
        failing = hook;
        EXPECT_THROW(Open(ClubPageType::ClubNews), InvalidOperationError) << hook;
        ExpectFree();
    }
    Open(ClubPageType::ClubHome);
    // This opening isn't awaited and is bound to fail, because failing still holds "before
    // fade-in" from the loop. The shop is requested at once, so one opening fails while another is
    // in progress.
    root->OpenPage(ClubPageType::ClubNews);
    Open(ClubPageType::ClubShop);
    ExpectFree();
    failing.clear();
    // The news page opens normally in the end, so earlier failures haven't left the manager stuck.
    EXPECT_EQ(Open(ClubPageType::ClubNews), PageResult::Success);
}

// Another scene is loaded while a page is still opening behind the cover.
TEST_F(PageManagersTest, ASceneThatGoesHalfWayLeavesOnlyTheNextOnesCover) {
    Open(ClubPageType::ClubHome);
    hanging = "before fade-in";
    root->OpenPage(ClubPageType::ClubNews);
    // By now the news page waits in its last hook before the fade-in, so the cover is still up.
    Frames(60);
    EXPECT_FALSE(ui->IsScreenTransitionClosed());
    // The next scene's cover is requested before the old root is destroyed. The end of the old
    // page must not take this cover away.
    Run(ui->OpenScreenTransitionUIAsync(true));
    Destroy(&root->Owner());
    Frames(30);
    EXPECT_FALSE(ui->IsScreenTransitionClosed());
    // TearDown expects an uncovered screen, so the test removes the cover that it asked for
    // itself.
    Run(ui->CloseScreenTransitionUIAsync(true));
}

}  // namespace
}  // namespace engine_core::pages
