// Tests for the 3D figures of characters.

#include <gmock/gmock.h>

#include "engine_core/engine_core.h"
#include "platform/animation/animator.h"
#include "platform/assets/assets.h"
#include "platform/objects/transform.h"
#include "platform/render/camera.h"
#include "platform/render/screen.h"
#include "platform/render/skinned_mesh_renderer.h"
#include "tests/support/finish.h"

namespace engine_core::artwork {
namespace {

class FigureModels : public testing::Test {
protected:
    void SetUp() override {
        Screen::Open({.title = "Figures", .width = 1200, .height = 900});
        camera = SceneObject::Create("Camera")->Add<Camera>();
        camera->GetTransform().SetLocalEulerAngles({18, 0, 0});
        camera->GetTransform().SetLocalPosition({0, 2.7f, 0});
        // The visible range reaches 20 units to both sides of the camera, because the figures
        // stand at the origin, right below it, where a near plane in front could cut them off.
        camera->near = -20;
        camera->far = 20;
        camera->orthographicSize = 3;
        camera->background = Color::Hex(0x8FC7D8);
    }
    void TearDown() override {
        // The order matters: the reference goes before the scene it points into, and the frame
        // after the destruction runs while the window is still open.
        camera = {};
        World::DestroyScene(true);
        FrameLoop::RunFrame(0);
        Screen::Close();
    }
    static Ref<SceneObject> Add(int64_t character, Vector3 place = {}, float yaw = 0) {
        std::string number = std::to_string(character);
        std::string address = "Models/Characters/" + number + "/model_character_" + number + ".prefab";
        auto loading = Finished(Assets::Load<SceneObject>(address));
        // Works on a copy, so placing or turning one figure leaves the loaded prefab as it was.
        Ref<SceneObject> model = Copy(loading.Result().get());
        model->GetTransform().SetLocalPosition(place);
        model->GetTransform().SetLocalEulerAngles({0, yaw, 0});
        return model;
    }
    static Vector3 PlaceOf(const Ref<SceneObject>& model, const char* joint) {
        return model->Find(joint)->GetTransform().Position();
    }

    Ref<Camera> camera;
};

TEST_F(FigureModels, LookDifferent) {
    auto pictureOf = [](int64_t character) {
        Ref<SceneObject> model = Add(character, {}, 180);
        FrameLoop::RunFrame(0.1);
        Screen::Draw();
        // Keeps this figure out of the next picture. The one read below has already been drawn.
        model->SetActive(false);
        return Screen::GetWindow()->Picture();
    };
    EXPECT_NE(pictureOf(10011001).pixels, pictureOf(10012001).pixels);
}

TEST_F(FigureModels, MoveAsTheirStatesSay) {
    Ref<SceneObject> model = Add(10011001);
    auto animator = model->Get<Animator>();
    for (const AnimatorState& state : animator->Controller()->states) {
        SCOPED_TRACE(state.name);
        animator->Play(state.name);
        // A step of zero puts the figure into the first pose of this state. Without it, hand would
        // be measured in the pose that the previous state left behind.
        animator->Update(0);
        Vector3 hand = PlaceOf(model, "Hip/Chest/RightArm/RightForearm");
        float way = 0;
        for (int32_t i = 0; i < 10; ++i) {
            animator->Update(0.1);
            // Takes the greatest distance from the start within one second, so a movement that has
            // come back by then still counts.
            way = std::max(way, (PlaceOf(model, "Hip/Chest/RightArm/RightForearm") - hand).Length());
            for (const Ref<Joint>& joint : model->GetAllInChildren<Joint>()) {
                EXPECT_GT(joint->GetTransform().Position().y, 0) << joint->Name() << " in the ground";
                EXPECT_LT(joint->GetTransform().Position().Length(), 2.2f) << joint->Name();
            }
        }
        EXPECT_GT(way, 0.003f);
    }

    // The die flies away when the character's foot is in front of him.
    auto footAt = [&](double seconds) {
        animator->Play("sugoroku_shoot");
        animator->Update(seconds);
        return PlaceOf(model, "Hip/RightLeg/RightShin/RightFoot");
    };
    // The foot swings from behind the body at 0.3 seconds to the front at 0.467, and is still low
    // when it gets there.
    EXPECT_LT(footAt(0.3).z, -0.2f);
    EXPECT_GT(footAt(0.467).z, 0.25f);
    EXPECT_LT(footAt(0.467).y, 0.5f);
}

TEST_F(FigureModels, KneesBendFurtherThanATurnCanTell) {
    Ref<SceneObject> model = Add(10011);
    // A running animator could write its own pose over the bend.
    model->Get<Animator>()->SetEnabled(false);
    auto knee = model->Find("Hip/LeftLeg/LeftShin")->Get<Joint>();
    Vector3 before = PlaceOf(model, "Hip/LeftLeg/LeftShin/LeftFoot");
    const AnimatedProperty* bend = AnimatedProperty::Find(knee->Owner(), "rotation.x");
    for (const char* other : {"rotation.y", "rotation.z"}) {
        const AnimatedProperty* property = AnimatedProperty::Find(knee->Owner(), other);
        // A turn of 120 degrees about x equals one of 60 with y and z both turned by 180, so
        // angles worked out from the turn alone could come back as 60. Writing another angle back
        // unchanged must leave the 120 as it was set.
        bend->set(*knee, 120);
        property->set(*knee, property->get(*knee));
    }
    EXPECT_EQ(bend->get(*knee), 120);
    // cos 120° is -0.5, so a shin that hung straight down lifts the foot by 1.5 times its length.
    // At 60 degrees it would be only 0.5 times.
    Vector3 foot = PlaceOf(model, "Hip/LeftLeg/LeftShin/LeftFoot");
    EXPECT_GT(foot.y, before.y + 0.3f) << "above the knee, where 60 degrees leave it below";
}

}  // namespace
}  // namespace engine_core::artwork
