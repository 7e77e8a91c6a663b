/*
 * Checks the life of a singleton component: Instance finds the one in the scene or makes one, a
 * second copy removes itself, and a marked one survives a change of scene. While a scene is being
 * destroyed, Instance must give nothing rather than make a new object.
 */
#include "framework/core/singleton_component_base.h"

#include <gmock/gmock.h>

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace framework {

class RadioManager : public SingletonComponentBase<RadioManager> {};
COMPONENT(RadioManager, dontDestroy)

namespace {

class SingletonComponentTest : public testing::Test {
protected:
    // A plain DestroyScene spares components with dontDestroy, so the survivor of one test would
    // be found by the next.
    ~SingletonComponentTest() override { World::DestroyScene(true); }

    static Ref<RadioManager> Place(const char* name) { return SceneObject::Create(name)->Add<RadioManager>(); }
};

TEST_F(SingletonComponentTest, IsFoundInTheSceneElseMadeUnderItsName) {
    EXPECT_FALSE(RadioManager::ExistsInstance());
    Ref<RadioManager> made = RadioManager::Instance();
    EXPECT_EQ(made->Owner().Name(), "RadioManager");
    EXPECT_EQ(World::FindAll<RadioManager>().Count(), 1);

    // The instance must count as gone at once, without a frame in between.
    Destroy(&made->Owner());
    EXPECT_FALSE(RadioManager::ExistsInstance());
    Ref<RadioManager> placed = Place("Radio");
    EXPECT_EQ(RadioManager::Instance(), placed);
}

TEST_F(SingletonComponentTest, ASecondCopyGoesAndLeavesTheFirst) {
    Ref<RadioManager> first = Place("First");
    Ref<RadioManager> second = Place("Second");
    // A search doesn't find an inactive object, but it is still the only instance.
    first->Owner().SetActive(false);
    FrameLoop::RunFrame(1.0 / 60);
    EXPECT_FALSE(second);
    EXPECT_TRUE(RadioManager::ExistsInstance());
    EXPECT_EQ(RadioManager::Instance(), first);
}

TEST_F(SingletonComponentTest, SurvivesSceneChangesIfToldSo) {
    // The flag is set on a template, so the copy already has it when its life in the scene begins.
    Ref<SceneObject> original = SceneObject::CreateTemplate("Survivor");
    original->Add<RadioManager>()->dontDestroy = true;
    Ref<SceneObject> survivor = Copy(original.get());
    World::DestroyScene();
    EXPECT_EQ(RadioManager::Instance(), survivor->Get<RadioManager>());
}

class LastWords : public Component {
public:
    // Starts as true, so the test also fails if OnDestroyed never runs.
    static inline bool found = true;

private:
    void OnDestroyed() override { found = bool(RadioManager::Instance()); }
};

TEST_F(SingletonComponentTest, IsNotRebornWhileItsSceneEnds) {
    Place("Radio");
    SceneObject::Create("Speaker")->Add<LastWords>();
    World::DestroyScene();
    EXPECT_FALSE(LastWords::found);
    EXPECT_EQ(World::FindAll<RadioManager>().Count(), 0);
}

}  // namespace
}  // namespace framework
