/*
 * A page manager is run frame by frame to check the order of its hooks, its history for Back and
 * Next, and its state after a refusal or an exception. Telling overrides the hooks of pages and
 * managers so that each adds its object's name and its own to the shared list of events, while
 * answers and failing choose how a hook ends. Root loads plain pages, except for Guild, which is a
 * page and a manager at once and so gives three levels. The shared variables are cleared by the
 * fixture before each test, and Run advances frames until a task is done.
 */
#include "framework/ui/page_manager.h"

#include <gmock/gmock.h>

#include "platform/loop/frame_loop.h"
#include "platform/record.h"

namespace framework {
namespace {

using testing::ElementsAre;

std::vector<std::string> events;
// The results of hooks such as "news pre-open". All others succeed.
std::map<std::string, PageResult> answers;
// The full event, such as "News pre-open", whose hook throws. Empty matches none, because each
// event holds at least a space and the hook's name.
std::string failing;

// TBase is Page or a PageManager, so one set of overrides records every level.
template <class TBase>
class Telling : public TBase {
protected:
    // The event is recorded before the outcome is chosen, so hooks that refuse or throw appear in
    // the list as well. The task may run on after the call has returned and keeps only the
    // pointer, so hook has to be a literal or live as long.
    Task<PageResult> Tell(const char* hook) {
        std::string event = this->Owner().Name() + " " + hook;
        events.push_back(event);
        if (event == failing) throw InvalidOperationError(event);
        auto found = answers.find(event);
        co_return found == answers.end() ? PageResult::Success : found->second;
    }
    Task<PageResult> OnPreOpen() override { return Tell("pre-open"); }
    Task<PageResult> OnPreClose() override { return Tell("pre-close"); }
    Task<PageResult> OnClosed() override { return Tell("closed"); }
    Task<PageResult> OnBeforeFadeOut() override { return Tell("before fade-out"); }
    Task<PageResult> OnAfterFadeOut() override { return Tell("after fade-out"); }
    Task<PageResult> OnBeforeFadeIn() override { return Tell("before fade-in"); }
    Task<PageResult> OnAfterFadeIn() override { return Tell("after fade-in"); }
    // Fades have a result type of their own and don't pass through Tell, so answers and failing
    // have no effect on them.
    Task<PageFadeResult> OnFadeIn() override {
        events.push_back(this->Owner().Name() + " fade-in");
        co_return PageFadeResult::None;
    }
    Task<PageFadeResult> OnFadeOut() override {
        events.push_back(this->Owner().Name() + " fade-out");
        co_return PageFadeResult::None;
    }
};

// The using lines make the token members callable from the tests.
class TellingPage : public Telling<Page> {
public:
    using Page::CanUseRxToken;
    using Page::RxToken;
};

ENUM(Pages, Home, News, Guild, Shop)
ENUM(GuildPages, Members, Chat)

template <class TPages>
class TellingManager : public Telling<PageManager<TPages>> {
public:
    using PageManager<TPages>::Open;
    // Counted when a load begins, before it has waited for its frame.
    int32_t loads = 0;

protected:
    Task<Ref<Page>> OnLoadPageObject(TPages page) override {
        ++loads;
        // Makes each load last at least a frame, so that tests can start a second open or destroy
        // the manager in the meantime.
        co_await NextFrame();
        co_return Load(page);
    }
    // The object is named after the enum value, and the events begin with that name. Root
    // overrides this to create a section for one of its pages.
    virtual Ref<Page> Load(TPages page) {
        return SceneObject::Create(std::string(NameOf(page)), &this->Owner())->template Add<TellingPage>();
    }
};

// A section that opens its first page while it is opening itself.
class GuildSection : public TellingManager<GuildPages> {
protected:
    Task<PageResult> OnPreOpen() override {
        // A refusal is passed up before any page inside is opened.
        if (PageResult result = co_await Tell("pre-open"); result != PageResult::Success) co_return result;
        // Only a new open leads to the first page. When the section is reached through Back or
        // Next, opening Members here would replace the page on which it was left.
        if (TransitionType() != PageTransitionType::OpenPage) co_return PageResult::Success;
        co_return co_await OpenPageAsync(GuildPages::Members);
    }
};

class Root : public TellingManager<Pages> {
protected:
    Ref<Page> Load(Pages page) override {
        if (page != Pages::Guild) return TellingManager::Load(page);
        return SceneObject::Create("Guild", &Owner())->Add<GuildSection>();
    }
};

class PageManagerTest : public testing::Test {
protected:
    PageManagerTest() {
        events.clear();
        answers.clear();
        failing.clear();
        root = SceneObject::Create("Root")->Add<Root>();
    }
    // The reference is let go before the scene with its objects is destroyed.
    ~PageManagerTest() override {
        root = nullptr;
        World::DestroyScene(true);
    }

    // Stops after 30 frames, so a task that never ends can't hang the tests. Result throws what
    // the task has thrown, which the tests for failures rely on.
    static PageResult Run(Task<PageResult> task) {
        for (int frame = 0; frame < 30 && !task.IsDone(); ++frame) FrameLoop::RunFrame(1.0 / 60);
        return task.Result();
    }
    PageResult Open(Pages page, bool addToStack = true) {
        return Run(root->OpenPageAsync(page, {.isAddedToStack = addToStack}));
    }
    // False as well for a page that isn't loaded, for which GetPageObject gives null.
    bool IsShown(Pages page) const {
        Ref<Page> object = root->GetPageObject(page);
        return object && object->Owner().IsActiveInHierarchy();
    }

    Ref<Root> root;
};

TEST_F(PageManagerTest, RunsTheHooksOfThreeLevelsInOrder) {
    Open(Pages::Home);
    // The exchange also empties the list, so the next check sees new events only. With no page
    // before it, Home gets the hooks around the fade-out, but nothing fades out or closes.
    EXPECT_THAT(std::exchange(events, {}),
                ElementsAre("Home pre-open", "Home before fade-out", "Home after fade-out", "Home before fade-in",
                            "Root fade-in", "Home fade-in", "Home after fade-in"));

    // The first page of the section is opened, shown and faded in together with the section.
    Open(Pages::Guild);
    // The old page is asked to close before the new one is asked to open, and it is closed between
    // the new page's two fade-out hooks. Within each step the section comes before its page.
    EXPECT_THAT(
        std::exchange(events, {}),
        ElementsAre("Home pre-close", "Guild pre-open", "Members pre-open", "Guild before fade-out",
                    "Members before fade-out", "Root fade-out", "Home fade-out", "Home closed", "Guild after fade-out",
                    "Members after fade-out", "Guild before fade-in", "Members before fade-in", "Root fade-in",
                    "Guild fade-in", "Members fade-in", "Guild after fade-in", "Members after fade-in"));
    EXPECT_TRUE(IsShown(Pages::Guild));
    EXPECT_FALSE(IsShown(Pages::Home));

    Ref<GuildSection> guild = As<GuildSection>(root->CurrentPageObject());
    // The history inside the section is now Members, Chat, so the first Back has somewhere to go
    // there.
    Run(guild->OpenPageAsync(GuildPages::Chat));
    events.clear();
    // Back first leads through the pages of the section, and then out of it.
    EXPECT_EQ(Run(root->BackPageAsync()), PageResult::Success);
    EXPECT_EQ(guild->CurrentPageType(), GuildPages::Members);
    EXPECT_EQ(root->CurrentPageType(), Pages::Guild);
    events.clear();
    EXPECT_EQ(Run(root->BackPageAsync()), PageResult::Success);
    // On leaving, the order of closing is reversed: the inner page gets pre-close and closed
    // before its section, though the fades still run from the outside in.
    EXPECT_THAT(
        std::exchange(events, {}),
        ElementsAre("Members pre-close", "Guild pre-close", "Home pre-open", "Home before fade-out", "Root fade-out",
                    "Guild fade-out", "Members fade-out", "Members closed", "Guild closed", "Home after fade-out",
                    "Home before fade-in", "Root fade-in", "Home fade-in", "Home after fade-in"));
    // Home is the oldest entry. Having nowhere to go is reported as Cancel, not as an exception.
    EXPECT_EQ(Run(root->BackPageAsync()), PageResult::Cancel);
}

TEST_F(PageManagerTest, StepsThroughWhatWasShown) {
    for (Pages page : {Pages::Home, Pages::News, Pages::Shop}) Open(page);
    Run(root->BackPageAsync());
    EXPECT_EQ(root->CurrentPageType(), Pages::News);
    // Back to Home and forward again to News; Shop is still ahead at this point.
    Run(root->BackPageAsync());
    Run(root->NextPageAsync());
    EXPECT_EQ(root->CurrentPageType(), Pages::News);
    // A new page replaces those that could be reached by going forward.
    Open(Pages::Guild);
    EXPECT_EQ(Run(root->NextPageAsync()), PageResult::Cancel);
    // If a page isn't remembered, Back leads to the last one that is.
    Open(Pages::Shop, false);
    Run(root->BackPageAsync());
    EXPECT_EQ(root->CurrentPageType(), Pages::News);
    // Home was the entry before News, so without it Back has no target.
    root->RemovePageStack(Pages::Home);
    EXPECT_EQ(Run(root->BackPageAsync()), PageResult::Cancel);
}

TEST_F(PageManagerTest, ARefusedPageLeavesTheOldOneCurrentAndHidden) {
    Open(Pages::Home);
    Open(Pages::News);
    answers["Shop pre-open"] = PageResult::Cancel;
    EXPECT_EQ(Open(Pages::Shop), PageResult::Cancel);
    EXPECT_EQ(root->CurrentPageObject()->Owner().Name(), "News");
    // News had agreed to close before Shop refused to open, so it stays current without being
    // shown.
    EXPECT_FALSE(IsShown(Pages::News));
    events.clear();
    // The hooks for closing this page have already run.
    Open(Pages::Home);
    EXPECT_THAT(events, Not(testing::Contains(testing::StartsWith("News"))));

    answers["News pre-open"] = PageResult::Failed;
    // The history must not move when Back fails, so that the same call reaches News once nothing
    // refuses.
    EXPECT_EQ(Run(root->BackPageAsync()), PageResult::Failed);
    answers.clear();
    EXPECT_EQ(Run(root->BackPageAsync()), PageResult::Success);
    EXPECT_EQ(root->CurrentPageType(), Pages::News);
}

TEST_F(PageManagerTest, ASectionThatShowsGoesOnInside) {
    Open(Pages::Home);
    Open(Pages::Guild);
    Ref<GuildSection> guild = As<GuildSection>(root->CurrentPageObject());
    Run(guild->OpenPageAsync(GuildPages::Chat));
    events.clear();
    // The player stays there, and sees the page as before.
    answers["Chat pre-close"] = PageResult::Cancel;
    // Opening the section that is already current opens Members inside it. That needs Chat to
    // close, so Chat's refusal becomes the result of the outer open.
    EXPECT_EQ(Open(Pages::Guild), PageResult::Cancel);
    EXPECT_TRUE(guild->GetPageObject(GuildPages::Chat)->Owner().IsActiveInHierarchy());
    answers.clear();
    Open(Pages::Guild);
    EXPECT_EQ(guild->CurrentPageType(), GuildPages::Members);
    // The change took place inside the section, so the outer manager had nothing to fade.
    EXPECT_THAT(events, Not(testing::Contains(testing::StartsWith("Root"))));
    // The second open added to the history inside, which is now Members, Chat, Members. Back goes
    // through Chat to the first Members and only then to Home.
    for (GuildPages page : {GuildPages::Chat, GuildPages::Members}) {
        Run(root->BackPageAsync());
        EXPECT_EQ(guild->CurrentPageType(), page);
    }
    Run(root->BackPageAsync());
    EXPECT_EQ(root->CurrentPageType(), Pages::Home);
}

TEST_F(PageManagerTest, ASectionIsFoundAsItWasLeftAlsoWhenItOpenedAnewMeanwhile) {
    Open(Pages::Guild);
    Ref<GuildSection> guild = As<GuildSection>(root->CurrentPageObject());
    Run(guild->OpenPageAsync(GuildPages::Chat));
    Open(Pages::News);
    // Each round enters the section anew from News. Back then leaves it at once, because Chat
    // belongs to the earlier visit. The second round shows that the first left nothing behind.
    for (int i = 0; i < 2; ++i) {
        Open(Pages::Guild);
        EXPECT_EQ(guild->CurrentPageType(), GuildPages::Members);
        Run(root->BackPageAsync());
        EXPECT_EQ(root->CurrentPageType(), Pages::News);
    }
    Run(root->BackPageAsync());
    // This is the earlier visit again, so Chat must return although Members was the last page open
    // in the section.
    EXPECT_EQ(guild->CurrentPageType(), GuildPages::Chat);
    EXPECT_TRUE(guild->GetPageObject(GuildPages::Chat)->Owner().IsActiveInHierarchy());
    Run(root->BackPageAsync());
    EXPECT_EQ(guild->CurrentPageType(), GuildPages::Members);
}

TEST_F(PageManagerTest, AFailedOpenEndsAndAllowsTheNext) {
    Open(Pages::Home);
    failing = "News pre-open";
    EXPECT_THROW(Open(Pages::News), InvalidOperationError);
    EXPECT_FALSE(root->IsOpenState());
    // Unlike a refusal, an exception in the new page's pre-open leaves the old page both current
    // and visible.
    EXPECT_TRUE(IsShown(Pages::Home));
    EXPECT_EQ(root->CurrentPageObject(), root->GetPageObject(Pages::Home));
    failing.clear();
    EXPECT_EQ(Open(Pages::Shop), PageResult::Success);
    EXPECT_TRUE(IsShown(Pages::Shop));
    EXPECT_FALSE(IsShown(Pages::Home));
}

TEST_F(PageManagerTest, AFirstPageThatHasFailedCanStillBeUsed) {
    failing = "News pre-open";
    EXPECT_THROW(Open(Pages::News), InvalidOperationError);
    failing.clear();
    // The first attempt had already loaded the page, so this one has to cope with an object whose
    // opening broke off halfway.
    EXPECT_EQ(Open(Pages::News), PageResult::Success);
    EXPECT_TRUE(IsShown(Pages::News));
    EXPECT_TRUE(As<TellingPage>(root->GetPageObject(Pages::News))->CanUseRxToken());
}

TEST_F(PageManagerTest, AManagerThatGoesEndsItsOpensQuietly) {
    Task<PageResult> open = root->OpenPageAsync(Pages::Home);
    // The open can't have finished yet, since loading takes a frame. Whoever waits for it gets
    // CancelledError instead of waiting for ever.
    DestroyNow(&root->Owner());
    EXPECT_THROW(Run(open), CancelledError);
}

TEST_F(PageManagerTest, LoadsAPageOnceAlsoForOpensThatOverlap) {
    Task<PageResult> first = root->OpenPageAsync(Pages::Home);
    // Started before a frame has run, so the page isn't loaded yet when it is asked for again.
    Task<PageResult> second = root->OpenPageAsync(Pages::Home);
    Run(first);
    Run(second);
    Open(Pages::News);
    Open(Pages::Home);
    // One load for Home and one for News, over four opens.
    EXPECT_EQ(root->loads, 2);

    // Once closed, the page is destroyed and GetPageObject gives null, so the next open has to
    // load it a third time.
    root->GetPageObject(Pages::Home)->isDestroyOnClosed = true;
    Open(Pages::News);
    EXPECT_FALSE(root->GetPageObject(Pages::Home));
    Open(Pages::Home);
    EXPECT_EQ(root->loads, 3);
}

TEST_F(PageManagerTest, ATokenLastsAsLongAsThePageIsOpen) {
    Open(Pages::Home);
    Ref<TellingPage> home = As<TellingPage>(root->GetPageObject(Pages::Home));
    CancellationToken first = home->RxToken();
    Open(Pages::Home);
    // Opening the current page again counts as a new opening: the old token ends and RxToken gives
    // a fresh one.
    EXPECT_TRUE(first.IsCancelled());
    CancellationToken second = home->RxToken();
    EXPECT_FALSE(second.IsCancelled());
    Open(Pages::News);
    EXPECT_TRUE(second.IsCancelled());
    EXPECT_FALSE(home->CanUseRxToken());
}

}  // namespace
}  // namespace framework
