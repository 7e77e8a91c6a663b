/*
 * Checks what receivers in a scene are told when the scene changes, and how their answers decide
 * over the change. The scenes are registered as functions that build their objects, and the
 * receivers write what they hear into a shared list. A change first asks the receivers of the old
 * scene to leave, then loads, then tells those of the new scene. The frames are run by hand,
 * because the tasks go on only when a frame passes.
 */
#include "framework/scene/orn_scene_manager.h"

#include <gmock/gmock.h>

#include "platform/assets/assets.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/objects/scene_object.h"
#include "platform/scenes/scenes.h"

namespace framework {
namespace {

std::vector<std::string> events;
// What receivers answer when they are asked to leave. The fixture sets it back to Success before
// each test.
OrnSceneResult answer = OrnSceneResult::Success;

// Has no content, since the tests only look at whether arguments arrive.
struct Arguments : Object {};

class Receiver : public OrnSceneEventReceiver {
public:
    int32_t order = 0;

    Task<OrnSceneResult> OnLeaveScene() override {
        events.push_back(Owner().Name() + " leaves");
        // Makes the answer take a frame, so the manager has to wait for it before it asks the next
        // receiver.
        co_await NextFrame();
        co_return answer;
    }
    Task<OrnSceneResult> OnLoadedScene(Ref<Object> arguments) override {
        events.push_back(Owner().Name() + (arguments ? " loaded with arguments" : " loaded"));
        co_return OrnSceneResult::Cancel;  // this result is ignored
    }
    void OnStayInScene() override { events.push_back(Owner().Name() + " stays"); }
    int32_t LeaveOrder() const override { return order; }
    // The opposite of the order for leaving: 2 becomes -2 and is told before -1.
    int32_t LoadedOrder() const override { return -order; }
};

// Inactive objects are notified as well, which "first" shows in Stadium.
void Place(const char* name, int32_t order, bool isActive = true) {
    Ref<SceneObject> object = SceneObject::Create(name);
    object->Add<Receiver>()->order = order;
    object->SetActive(isActive);
}

// Runs before main, so the scenes are known to every test. The function itself runs when the scene
// is loaded.
[[maybe_unused]] const int stadium = Scenes::AddBuiltIn("Stadium", [] {
    Place("second", 2);
    Place("first", 1, false);
    Place("also second", 2);
});
[[maybe_unused]] const int ruin = Scenes::AddBuiltIn("Ruin", [] { throw FormatError("It collapses"); });
[[maybe_unused]] const int street = Scenes::AddBuiltIn("Street", [] { SceneObject::Create("nobody"); });

class OrnSceneManagerTest : public testing::Test {
protected:
    OrnSceneManagerTest() {
        events.clear();
        answer = OrnSceneResult::Success;
    }
    ~OrnSceneManagerTest() override { World::DestroyScene(true); }

    // Runs at most 30 frames, so that a change that never ends can't block the test run.
    static Task<OrnSceneResult> Change(const char* name, Ref<Object> arguments = {}) {
        Task<OrnSceneResult> task = OrnSceneManager<>::LoadSceneAsync(name, std::move(arguments));
        for (int frame = 0; frame < 30 && !task.IsDone(); ++frame) FrameLoop::RunFrame(1.0 / 60);
        return task;
    }
};

TEST_F(OrnSceneManagerTest, ReceiversHearOfTheChangeInTheirOrder) {
    EXPECT_EQ(Change("Stadium", New<Arguments>()).Result(), OrnSceneResult::Success);
    // Receivers of equal order keep the order in which they were placed.
    EXPECT_THAT(events, testing::ElementsAre("second loaded with arguments", "also second loaded with arguments",
                                             "first loaded with arguments"));
    events.clear();
    EXPECT_EQ(Change("Street").Result(), OrnSceneResult::Success);
    EXPECT_THAT(events, testing::ElementsAre("first leaves", "second leaves", "also second leaves"));
}

TEST_F(OrnSceneManagerTest, OneRefusalKeepsTheScene) {
    Change("Stadium").Result();
    events.clear();
    answer = OrnSceneResult::Cancel;
    EXPECT_EQ(Change("Street").Result(), OrnSceneResult::Cancel);
    // The first refusal ends the round, so the two receivers of order 2 aren't asked.
    EXPECT_THAT(events, testing::ElementsAre("first leaves"));
    EXPECT_EQ(Scenes::Current(), "Stadium");
}

// The older change is still under way when the newer one begins, and ends with Cancel even if both
// name the same scene. Its arguments aren't delivered either, as "loaded" without arguments shows.
TEST_F(OrnSceneManagerTest, TheNewerOfTwoChangesCounts) {
    for (const char* name : {"Street", "Stadium"}) {
        Task<OrnSceneResult> older = OrnSceneManager<>::LoadSceneAsync(name, New<Arguments>());
        EXPECT_EQ(Change("Stadium").Result(), OrnSceneResult::Success);
        EXPECT_EQ(older.Result(), OrnSceneResult::Cancel) << name;
        EXPECT_THAT(events, testing::ElementsAre("second loaded", "also second loaded", "first loaded")) << name;
        World::DestroyScene(true);
        events.clear();
    }
}

TEST_F(OrnSceneManagerTest, AFailedLoadIsAFailureAndLetsOtherAssetsLoad) {
    Change("Stadium").Result();
    events.clear();
    EXPECT_THROW(Change("Nowhere").Result(), KeyNotFoundError);
    EXPECT_FALSE(OrnSceneManager<>::IsAnyLoadingScene());
    EXPECT_EQ(Scenes::Current(), "Stadium");
    // The receivers had already agreed to leave when the load failed. They are then told that they
    // stay, in the order for leaving.
    EXPECT_THAT(events, testing::ElementsAre("first leaves", "second leaves", "also second leaves", "first stays",
                                             "second stays", "also second stays"));
    // This scene is registered, but building it throws. The caller gets that exception itself.
    EXPECT_THROW(Change("Ruin").Result(), FormatError);
}

}  // namespace
}  // namespace framework
