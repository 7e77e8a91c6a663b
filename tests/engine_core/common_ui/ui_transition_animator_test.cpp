/*
 * Opens and closes a copied piece of the interface and checks the state it reports and how the
 * waiting tasks end. The tests start a task without waiting for it, let a few frames pass, and
 * then send a second call or a cancellation into the running transition. Run waits for a task and
 * passes its failure on, so a plain Run also checks that nothing was thrown.
 */
#include "engine_core/common_ui/controls/ui_transition_animator.h"

#include "tests/engine_core/game_screen_test.h"

namespace engine_core::common_ui {
namespace {

using enum UITransitionStateType;

class UITransitionAnimatorTest : public GameScreenTest {
protected:
    void SetUp() override {
        GameScreenTest::SetUp();
        // The tests work on a copy, so the interface's own loading sign keeps its state.
        Ref<SceneObject> sign = Copy(&ui->smallLoadingUI->Owner(), &ui->pageFrontUICanvas->Owner());
        piece = sign->Get<UITransitionAnimator>();
        sign->SetActive(true);
        Frames(2);
    }
    void TearDown() override {
        piece = nullptr;
        GameScreenTest::TearDown();
    }
    const UITransitionAnimator::Options skip = {.wantSkipVfxPhase = true};

    Ref<UITransitionAnimator> piece;
};

TEST_F(UITransitionAnimatorTest, JoinsATransitionThatRunsOrHasEnded) {
    Task<> first = piece->OpenAsync({});
    Task<> second = piece->OpenAsync({});
    Frames(5);
    EXPECT_EQ(piece->CurrentStateType(), Opening);
    EXPECT_FALSE(second.IsDone());
    Run(second);
    Run(first);
    EXPECT_EQ(piece->CurrentStateType(), Opened);
    Frames(3);
    // Opening what is open has nothing to wait for. ForceOpenAsync below starts over all the same,
    // which onActive shows.
    EXPECT_TRUE(piece->OpenAsync({}).IsDone());
    EXPECT_TRUE(piece->IsIdleState());

    bool hasBegun = false;
    Task<> again = piece->ForceOpenAsync({}, {.onActive = [&] { hasBegun = true; }});
    Frames(3);
    EXPECT_TRUE(hasBegun && piece->IsOpenState());
    Run(again);
}

TEST_F(UITransitionAnimatorTest, WaitsUntilItIsShown) {
    piece->Owner().SetActive(false);
    Task<> open = piece->OpenAsync({});
    // A piece that is hidden before it starts stays in Opening and waits. One that is hidden in
    // the middle of a transition is cancelled instead, as a later test checks.
    Frames(40);
    EXPECT_EQ(piece->CurrentStateType(), Opening);
    piece->Owner().SetActive(true);
    Run(open);
    EXPECT_EQ(piece->CurrentStateType(), Opened);
}

TEST_F(UITransitionAnimatorTest, OnlyTheLatestTransitionTellsTheState) {
    Run(piece->OpenAsync({}));
    Task<> close = piece->CloseAsync({});
    Frames(3);
    Run(piece->OpenAsync({}, skip));
    // The close that was overtaken still ends without an error, and its end must not turn the
    // state to Closed.
    Run(close);
    EXPECT_EQ(piece->CurrentStateType(), Opened);
    Run(piece->CloseAsync({}, skip));
    Frames(1);
    EXPECT_EQ(piece->CurrentStateType(), Closed);
    EXPECT_TRUE(piece->IsCloseState());
}

TEST_F(UITransitionAnimatorTest, InterruptionsReachEverybodyWhoWaits) {
    Task<> first = piece->OpenAsync({});
    Task<> joined = piece->OpenAsync({});
    Frames(2);
    piece->Owner().SetActive(false);
    // The state falls back to None at once, before another frame runs. Both callers get the error,
    // also the one that only joined.
    EXPECT_EQ(piece->CurrentStateType(), None);
    EXPECT_THROW(Run(first), CancelledError);
    EXPECT_THROW(Run(joined), CancelledError);

    piece->Owner().SetActive(true);
    CancellationSource source;
    Task<> open = piece->OpenAsync(source.Token());
    Frames(2);
    source.Cancel();
    EXPECT_THROW(Run(open), CancelledError);
    EXPECT_EQ(piece->CurrentStateType(), None);
}

TEST_F(UITransitionAnimatorTest, WhatHasClosedLetsTouchesThrough) {
    Ref<SceneObject> cover = Copy(&ui->screenTransitionUI->Owner(), &ui->pageFrontUICanvas->Owner());
    cover->SetActive(true);
    piece = cover->Get<UITransitionAnimator>();
    auto isTouched = [&] {
        Frames(1);
        List<Ref<Graphic>> hits = Pointers::HitsAt({540, 960});
        // Other graphics may lie at the same point, so only hits inside the cover count.
        return hits.Any([&](const Ref<Graphic>& hit) { return hit->Owner().IsChildOf(*cover); });
    };
    EXPECT_FALSE(isTouched());
    Run(piece->OpenAsync({}, {.speed = 2}));
    EXPECT_TRUE(isTouched());
    Run(piece->CloseAsync({}));
    EXPECT_FALSE(isTouched());
}

}  // namespace
}  // namespace engine_core::common_ui
