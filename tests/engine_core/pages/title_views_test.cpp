/*
 * Plays the logos and the opening movie in the real title scene, with time moved on by hand. Both
 * views are started with PlayAsync, can be shortened with Skip, and hide their objects when they
 * are done. Await measures simulated seconds, so the tests can check lengths without waiting in
 * real time.
 */
#include <gmock/gmock.h>

#include "engine_core/pages/title/op_movie_ui.h"
#include "engine_core/pages/title/splash_screen_ui.h"
#include "platform/loop/frame_loop.h"
#include "platform/scenes/scenes.h"

using namespace engine_core;
using namespace engine_core::pages;

namespace {

// The title scene with the game's own content.
struct TitleViews : testing::Test {
    void SetUp() override {
        Task<> load = Scenes::Load("Scenes/TitleScene.scene");
        while (!load.IsDone()) Frame(1);
        // Asking for the result makes a failed load stop the test here instead of in a later
        // search.
        load.Result();
    }
    void TearDown() override {
        World::DestroyScene(true);
        Frame(2);
    }
    static void Frame(double seconds) { FrameLoop::RunFrame(seconds); }
    // Waits for the task, and returns the number of seconds that it has taken.
    static double Await(const Task<>& task) {
        double seconds = 0;
        // Time moves on by 0.1 a frame, and a task that never ends is given up after 60 simulated
        // seconds.
        for (; !task.IsDone() && seconds < 60; seconds += 0.1) Frame(0.1);
        task.Result();
        return seconds;
    }
};

}  // namespace

TEST_F(TitleViews, LogosComeOneAfterTheOther) {
    Ref<SplashScreenUI> splash = World::Find<SplashScreenUI>();
    Ref<SceneObject> first = splash->Owner().Find("Studio"), second = splash->Owner().Find("Headphones");
    EXPECT_TRUE(first->IsActiveSelf());
    EXPECT_FALSE(second->IsActiveSelf());

    Task<> play = splash->PlayAsync(false, {});
    // The first logo must be showing before it is skipped. Skip ends that one logo, not the whole
    // sequence.
    Frame(0.1);
    splash->Skip();
    for (int i = 0; i < 10; ++i) Frame(0.1);
    EXPECT_FALSE(first->IsActiveSelf());
    EXPECT_TRUE(second->IsActiveSelf());
    Await(play);
    EXPECT_FALSE(second->IsActiveSelf());
}

TEST_F(TitleViews, TheOpeningEndsByItselfOrByATap) {
    Ref<OpMovieUI> opening = World::Find<OpMovieUI>();
    // Nothing is playing yet, so this has no effect, and the next run still takes its full length.
    opening->Skip();
    EXPECT_NEAR(Await(opening->PlayAsync({})), 18.9, 0.5);
    EXPECT_FALSE(opening->Owner().IsActiveSelf());

    // The finished run has switched the object off, so it is switched on again before the second
    // one.
    opening->Owner().SetActive(true);
    Task<> again = opening->PlayAsync({});
    for (int i = 0; i < 5; ++i) Frame(0.1);
    EXPECT_FALSE(again.IsDone());
    opening->Skip();
    // Below 0.3 means that at most two frames of 0.1 may pass after the tap.
    EXPECT_LT(Await(again), 0.3);
    EXPECT_FALSE(opening->Owner().IsActiveSelf());
}
