/*
 * Runs animator states frame by frame and checks when the tasks that wait for them end. The
 * fixture builds a small controller, a test starts a task on its animator, and RunFrames moves
 * time on to just before and just after the expected end. After a cancellation or the destruction
 * of the object, frames must run too before the result is read.
 */
#include "engine_core/extensions/animator_extensions.h"

#include <gtest/gtest.h>

#include "platform/loop/frame_loop.h"

namespace engine_core::extensions {
namespace {

// An eighth of a second is exact in binary, so eight frames are exactly one second and the counts
// in the tests have no rounding error.
void RunFrames(int frames) {
    while (frames-- > 0) FrameLoop::RunFrame(0.125);
}

// Each state takes one second: Rest, Jump (which a trigger starts), Spin (a loop), and Still (without a clip).
struct AnimatorExtensionsTest : testing::Test {
    Ref<SceneObject> object = SceneObject::Create("Player");
    Ref<Animator> animator = object->Add<Animator>();

    AnimatorExtensionsTest() {
        auto controller = SceneObject::CreateTemplate("Moves")->Add<AnimatorController>();
        controller->parameters = {{.name = "Jump"}, {.name = "Nowhere"}};
        controller->states = {{.name = "Rest"}, {.name = "Jump"}, {.name = "Spin"}, {.name = "Still"}};
        // The first transition names no state to leave and needs the trigger, while the second has
        // no condition. No transition uses Nowhere, so setting that trigger alone starts nothing.
        controller->transitions = {{.to = "Jump", .when = {{.parameter = "Jump"}}}, {.from = "Jump", .to = "Rest"}};
        controller->clips = {
            {.name = "Rest", .length = 1}, {.name = "Jump", .length = 1}, {.name = "Spin", .length = 1, .loop = true}};
        animator->SetController(controller);
    }
    ~AnimatorExtensionsTest() override { World::DestroyScene(true); }
};

TEST_F(AnimatorExtensionsTest, ATriggerIsAwaitedToTheEndOfItsState) {
    int entered = 0;
    Task<> jump = SetTriggerAsync(animator, "Jump", {}, [&] { ++entered; });
    RunFrames(2);
    EXPECT_EQ(entered, 1);
    RunFrames(7);
    EXPECT_FALSE(jump.IsDone());
    RunFrames(1);
    EXPECT_TRUE(jump.IsDone());

    CancellationSource source;
    animator->speed = 0;
    RunFrames(1);
    Task<> nowhere = SetTriggerAsync(animator, "Nowhere", source.Token());
    RunFrames(20);
    EXPECT_FALSE(nowhere.IsDone());
    source.Cancel();
    RunFrames(1);
    EXPECT_THROW(nowhere.Result(), CancelledError);

    // Triggers that were set before in the same frame also count, unless they are reset.
    animator->speed = 1;
    animator->SetTrigger("Jump");
    Task<> both = SetTriggerAsync(animator, "Nowhere", {}, {}, false);
    RunFrames(1);
    EXPECT_TRUE(animator->CurrentState().IsName("Jump"));
    Destroy(object);
    RunFrames(2);
    EXPECT_TRUE(both.IsDone());
    both.Result();
}

TEST_F(AnimatorExtensionsTest, StatesAreAwaited) {
    // Three rounds of the one-second loop are 3 / 0.125 = 24 frames, and the task ends in the
    // frame after them.
    Task<> spin = PlayStateAsync(animator, "Spin", {}, 0, 3);
    RunFrames(24);
    EXPECT_FALSE(spin.IsDone());
    RunFrames(1);
    EXPECT_TRUE(spin.IsDone());

    Task<> change = WaitStateChangeAsync(animator, "Still", {});
    animator->Play("Still");
    Task<> end = WaitCurrentEndAsync(animator, {});
    RunFrames(2);
    EXPECT_TRUE(change.IsDone());
    EXPECT_TRUE(end.IsDone()) << "there is no clip to wait for";

    SkipToEnd(*animator, "Jump");
    EXPECT_EQ(animator->CurrentState().normalizedTime, 0.999);

    Task<> never = WaitStateChangeAsync(animator, "Nowhere", {});
    // The state can no longer come, so this wait fails, whereas the trigger task of the other test
    // ends without an error when its object goes.
    Destroy(object);
    RunFrames(2);
    EXPECT_THROW(never.Result(), MissingReferenceError);
}

}  // namespace
}  // namespace engine_core::extensions
