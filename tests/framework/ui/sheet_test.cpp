/*
 * Opens and closes sheets through a row of tabs and checks the exact order of the calls that tabs
 * and sheets receive. Both write to the shared list events, and a sheet's hook throws when its
 * entry equals failing. The hooks take a frame each, so a change of tabs finishes only while
 * Frames runs the loop. The fixture clears both globals, as they outlive a single test.
 */
#include "framework/ui/sheet.h"

#include <gmock/gmock.h>

#include "platform/loop/frame_loop.h"
#include "platform/ui/button.h"

namespace framework {
namespace {

using testing::ElementsAre;

std::vector<std::string> events;
// The event whose hook is to throw, written as it is recorded, for example "News close".
std::string failing;

class TellingSheet : public Sheet {
public:
    using Sheet::CanUseRxToken;
    using Sheet::RxToken;

protected:
    // Records first, then waits for a frame and only then throws. A failing hook therefore still
    // appears in the list, and its error arrives in the middle of a running change.
    Task<> Tell(const char* hook) {
        std::string event = Owner().Name() + " " + hook;
        events.push_back(event);
        co_await NextFrame();
        if (event == failing) throw InvalidOperationError(event);
    }
    Task<> OnPreOpen() override { return Tell("pre-open"); }
    Task<> OnOpen() override { return Tell("open"); }
    Task<> OnClose() override { return Tell("close"); }
};

class TellingTab : public SheetTab {
protected:
    void OnOpenSheet() override { events.push_back(Owner().Name() + " on"); }
    void OnCloseSheet() override { events.push_back(Owner().Name() + " off"); }
};

class Tabs : public SheetManager {};

class SheetTest : public testing::Test {
protected:
    SheetTest() {
        events.clear();
        failing.clear();
        Ref<SceneObject> screen = SceneObject::Create("Screen");
        // The screen stays inactive until tabs, sheets and isFirstSheet are set, so nothing starts
        // with half of its fields.
        screen->SetActive(false);
        tabs = screen->Add<Tabs>();
        news = AddTab("News", true);
        ranking = AddTab("Ranking", false);
        // A tab without a button and without a sheet.
        plain = SceneObject::Create("Plain", screen.get())->Add<TellingTab>();
        screen->SetActive(true);
    }
    ~SheetTest() override { World::DestroyScene(true); }

    // Tab and sheet get the same name; the words tell them apart, as "News on" is the tab and
    // "News open" its sheet.
    Ref<TellingTab> AddTab(const std::string& name, bool isFirst) {
        Ref<TellingTab> tab = SceneObject::Create(name, &tabs->Owner())->Add<TellingTab>();
        tab->Owner().Add<Button>();
        tab->sheet = SceneObject::Create(name, &tabs->Owner())->Add<TellingSheet>();
        tab->isFirstSheet = isFirst;
        return tab;
    }
    // Close, pre-open and open wait a frame each, so six frames are enough for a whole change.
    static void Frames(int32_t count = 6) {
        for (int32_t i = 0; i < count; ++i) FrameLoop::RunFrame(1.0 / 60);
    }
    // Only for tabs from AddTab, whose sheet is a TellingSheet; plain has none.
    static TellingSheet& SheetOf(const Ref<TellingTab>& tab) { return static_cast<TellingSheet&>(*tab->sheet); }
    static bool IsShown(const Ref<TellingTab>& tab) { return tab->sheet->Owner().IsActiveInHierarchy(); }

    Ref<Tabs> tabs;
    Ref<TellingTab> news, ranking, plain;
};

TEST_F(SheetTest, OneSheetIsOpenAtATime) {
    Frames();
    // Taking the list with exchange empties it, so each check sees only what came after the last
    // one.
    EXPECT_THAT(std::exchange(events, {}),
                ElementsAre("News off", "News pre-open", "Ranking off", "Plain off", "News on", "News open"));
    EXPECT_TRUE(IsShown(news));
    EXPECT_FALSE(IsShown(ranking));

    // Fetched before the click, because the token must be cancelled at once, before the closing
    // has had a frame.
    CancellationToken open = SheetOf(news).RxToken();
    ranking->Get<Button>()->Click();
    EXPECT_TRUE(open.IsCancelled());
    plain->SelectTab();  // too early, so it is ignored
    Frames();
    EXPECT_THAT(std::exchange(events, {}),
                ElementsAre("News close", "News off", "Ranking pre-open", "Ranking on", "Ranking open"));
    EXPECT_FALSE(SheetOf(news).CanUseRxToken());
    EXPECT_EQ(tabs->SelectedTab(), ranking);
    // Ranking is selected already, so choosing it again calls no hooks.
    ranking->SelectTab();
    EXPECT_THAT(events, ElementsAre());

    // Without a sheet there is no pre-open or open, but the old sheet is still closed.
    plain->SelectTab();
    Frames();
    EXPECT_THAT(std::exchange(events, {}), ElementsAre("Ranking close", "Ranking off", "Plain on"));
    EXPECT_FALSE(IsShown(ranking));
}

// Each round breaks the change at another hook, tries again without the failure, and returns to
// News so that the next round starts alike.
TEST_F(SheetTest, ATabWhoseSheetFailedCanBeChosenAgain) {
    Frames();
    for (const char* hook : {"News close", "Ranking pre-open", "Ranking open"}) {
        failing = hook;
        Task<> change = tabs->SelectTabAsync(ranking);
        Frames();
        // The error is kept in the task and thrown when its result is asked for.
        EXPECT_THROW(change.Result(), InvalidOperationError) << hook;
        failing.clear();
        ranking->SelectTab();
        Frames();
        EXPECT_TRUE(IsShown(ranking)) << hook;
        EXPECT_FALSE(IsShown(news)) << hook;
        news->SelectTab();
        Frames();
        EXPECT_TRUE(IsShown(news)) << hook;
    }
    // If a sheet fails to close, the others can still be opened.
    failing = "News close";
    // Here the close fails both times. News must be hidden after each touch, and Ranking must be
    // open after the second at the latest.
    for (int32_t touches = 0; touches < 2; ++touches) {
        ranking->SelectTab();
        Frames();
        EXPECT_FALSE(IsShown(news));
    }
    EXPECT_TRUE(IsShown(ranking));
}

TEST_F(SheetTest, ATabLeavesItsRowWithItsObject) {
    Destroy(&ranking->Owner());
    Frames();
    EXPECT_EQ(tabs->TabList().Count(), 2);
}

}  // namespace
}  // namespace framework
