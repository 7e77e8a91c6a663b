/*
 * Clicks buttons, toggles and tabs from code and checks which handlers a tap target lets run.
 * TapScreen binds them to handlers that write into one log string, so a test compares the order of
 * events with a short text. A tap's task writes its name, waits for mayEnd and then writes a dot.
 * EndWork lets the waiting tasks pass, and cancelling the source named open plays the part of a
 * closing screen.
 */
#include "engine_core/common_ui/taps.h"

#include <gtest/gtest.h>

#include "framework/ui/page.h"
#include "platform/loop/frame_loop.h"
#include "platform/ui/button.h"
#include "platform/ui/toggle.h"

using namespace engine_core;

namespace {

class TapButton : public Button {
public:
    Stream<> OnClickAsObservable() const { return OnClick(); }
};

// Each tap writes its name into the log. A task runs until it is told to end.
class TapScreen : public Component, public common_ui::TapTarget {
public:
    using TapTarget::ForgetTaps;

    void Bind(const Ref<TapButton>& button, const char* name) {
        OnTap(button, [this, name](CancellationToken token) { return Act(name, std::move(token)); });
    }
    void BindAlone(const Ref<TapButton>& button, const char* name) {
        OnPay(button, [this, name](CancellationToken token) { return Act(name, std::move(token)); });
    }
    void BindChange(const Ref<Toggle>& toggle) {
        OnChange(toggle, [this](bool isOn) { log += isOn ? "+" : "-"; });
    }

    void BindTabs(const std::vector<Link<Toggle>>& tabs) {
        OnTabs(tabs, [this](int32_t tab) { log += std::to_string(tab); });
    }

    std::string log;
    bool mayEnd = false;
    CancellationSource open;

private:
    CancellationToken TouchPeriod() const override { return open.Token(); }
    Task<> Act(const char* name, CancellationToken token) {
        log += name;
        co_await WaitUntil([this] { return mayEnd; }, std::move(token));
        log += ".";
    }
};

class TapsTest : public testing::Test {
protected:
    ~TapsTest() override { World::DestroyScene(); }

    static Ref<TapButton> Make(const char* name) { return SceneObject::CreateRectangle(name)->Add<TapButton>(); }
    void EndWork() {
        // Only one frame sees the flag set. Tasks that wait now end in it, and those begun later
        // wait for the next call.
        screen->mayEnd = true;
        FrameLoop::RunFrame(1.0 / 60);
        screen->mayEnd = false;
    }

    Ref<TapScreen> screen = SceneObject::Create("Screen")->Add<TapScreen>();
};

TEST_F(TapsTest, ASecondTapIsDroppedWhileTheFirstOnesWorkRuns) {
    Ref<TapButton> pay = Make("pay"), other = Make("other");
    screen->Bind(pay, "p");
    screen->Bind(other, "o");
    pay->Click();
    pay->Click();
    other->Click();
    // The list is filled again while the task runs.
    screen->Bind(pay, "q");
    pay->Click();
    // The second tap on pay is dropped, and so is the one after the new binding, because the first
    // task still runs. The other button isn't held up by it.
    EXPECT_EQ(screen->log, "po");
    EndWork();
    pay->Click();
    // Both tasks end in the same frame, hence the two dots, and only now does the new binding
    // answer with its q.
    EXPECT_EQ(screen->log, "po..q");
}

TEST_F(TapsTest, WhatHasBegunRunsOnWhenTheScreenCloses) {
    Ref<TapButton> pay = Make("pay");
    Ref<Toggle> sound = SceneObject::CreateRectangle("sound")->Add<Toggle>();
    screen->Bind(pay, "p");
    screen->BindChange(sound);
    sound->SetIsOn(true);
    pay->Click();
    screen->open.Cancel();
    // The task still gets to its dot, so closing the screen doesn't cancel work that has begun.
    // The click and the toggle after it add nothing.
    EndWork();
    pay->Click();
    sound->SetIsOn(false);
    EXPECT_EQ(screen->log, "+p.");
}

TEST_F(TapsTest, TabsTellWhichOneIsOn) {
    Ref<ToggleGroup> group = SceneObject::CreateRectangle("tabs")->Add<ToggleGroup>();
    std::vector<Link<Toggle>> tabs;
    for (const char* name : {"new", "old"}) {
        tabs.emplace_back(SceneObject::CreateRectangle(name)->Add<Toggle>());
        tabs.back()->SetGroup(group);
    }
    screen->BindTabs(tabs);
    tabs[1]->SetIsOn(true);
    // When the player comes back, the same tab is open.
    screen->BindTabs(tabs);
    tabs[0]->SetIsOn(true);
    // Binding reports the open tab at once (0), the switch gives 1, binding again repeats the 1,
    // and the switch back gives 0. The tab that the group turns off isn't reported.
    EXPECT_EQ(screen->log, "0110");
}

TEST_F(TapsTest, AControlThatIsMissingIsAFailureUnlessItMayBe) {
    struct Screen : TapScreen {
        void BindMissing() {
            OnTap(Link<TapButton>(), [] {});
        }
        void BindLeftOut() {
            OnTap(Maybe<TapButton>(), [] {});
        }
    };
    Ref<Screen> some = SceneObject::Create("Screen")->Add<Screen>();
    some->BindLeftOut();
    try {
        // The handler below looks for this call at __LINE__ - 4, so no line may be added or
        // removed between the two.
        some->BindMissing();
        FAIL();
    } catch (const MissingReferenceError& error) {
        // The log names the line with the mistake.
        EXPECT_NE(error.Stack().find("taps_test.cpp:" + std::to_string(__LINE__ - 4)), std::string::npos)
            << error.Stack();
    }
}

TEST_F(TapsTest, PurchasesRunAloneUntilTheyEndOrTheirScreenGoes) {
    Ref<TapButton> buy = Make("buy"), draw = Make("draw");
    screen->BindAlone(buy, "b");
    screen->BindAlone(draw, "d");
    buy->Click();
    draw->Click();
    EXPECT_EQ(screen->log, "b");
    // The first purchase never sees mayEnd set, so only the loss of its screen can clear the way
    // for another one. The buttons aren't children of the screen and outlive it.
    Destroy(&screen->Owner());
    FrameLoop::RunFrame(1.0 / 60);
    FrameLoop::RunFrame(1.0 / 60);

    screen = SceneObject::Create("Screen")->Add<TapScreen>();
    screen->BindAlone(draw, "d");
    draw->Click();
    EXPECT_EQ(screen->log, "d");
    EndWork();
}

TEST_F(TapsTest, APurchaseHoldsUpItsOwnPageAlone) {
    struct ShopPage : Page, common_ui::TapTarget {};
    auto addPage = [] { return SceneObject::Create("Page")->Add<ShopPage>(); };
    Ref<ShopPage> page = addPage(), above = addPage();
    auto addRow = [](const Ref<ShopPage>& page) {
        return SceneObject::Create("Row", &page->Owner())->Add<TapScreen>();
    };
    Ref<TapScreen> row = addRow(page), sibling = addRow(page), other = addRow(above);
    for (const auto& each : {row, sibling, other}) {
        Ref<TapButton> buy = Make("buy");
        each->BindAlone(buy, "b");
        buy->Click();
    }
    // The purchase in row still runs, so the click for sibling on the same page is dropped and its
    // part stays empty. The row on the second page isn't affected, which gives "b||b".
    EXPECT_EQ(row->log + "|" + sibling->log + "|" + other->log, "b||b");
}

}  // namespace
