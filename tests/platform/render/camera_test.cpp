/*
 * Renders small scenes into a texture of 32 x 32 pixels and judges them by what the camera leaves
 * there. The fixture opens a screen and makes the camera; the tests stack squares that each fill
 * the picture, so the pixel in the middle tells which one lies on top. Other tests convert
 * positions between world and screen, run a pass over the finished picture, and check who owns a
 * material.
 */
#include "platform/render/camera.h"

#include <gmock/gmock.h>

#include "platform/objects/scene_object.h"
#include "platform/objects/transform.h"
#include "platform/render/renderer.h"
#include "platform/render/screen.h"
#include "platform/render/screen_pass.h"

namespace platform {
namespace {

constexpr Color32 Red = {255, 0, 0}, Green = {0, 255, 0}, Blue = {0, 0, 255};

// A camera that draws into a small texture of its own.
class CameraTest : public testing::Test {
protected:
    void SetUp() override {
        Screen::Open({.title = "Test", .width = 64, .height = 64});
        ASSERT_TRUE(RenderDevice::Current().CanDraw());
        camera = SceneObject::Create("Camera")->Add<Camera>();
        camera->orthographicSize = 1;
        // With an orthographic size of 1 the camera sees 2 units, so one unit is 16 pixels.
        camera->SetTarget(New<Texture>(TextureLayout{.width = 32, .height = 32, .isTarget = true}));
    }
    void TearDown() override {
        // Undoes SetUp in reverse: the scene goes before the screen does.
        World::DestroyScene(true);
        Screen::Close();
    }

    // A square that covers the whole picture.
    Ref<SpriteRenderer> Square(Color32 color, SceneObject* parent = nullptr) {
        auto renderer = SceneObject::Create("Square", parent)->Add<SpriteRenderer>();
        auto texture = New<Texture>(Bitmap(4, 4, color));
        // 4 pixels at 2 per unit make 2 x 2 units around the middle, just what the camera sees.
        renderer->SetSprite(New<Sprite>(texture, Rect{0, 0, 4, 4}, SpriteBorder(), Vector2{0.5f, 0.5f}, 2.0f));
        return renderer;
    }
    // Renders anew on each call, so a change to the scene shows in the next result.
    Color32 Seen() {
        camera->Render();
        return camera->Target()->Pixels().At(16, 16);
    }

    Ref<Camera> camera;
};

TEST_F(CameraTest, DrawsByLayerOrderAndDistance) {
    auto red = Square(Red), green = Square(Green), blue = Square(Blue);
    red->GetTransform().SetLocalPosition({0, 0, 1});
    // The camera looks along positive z, so -1 is nearer than blue at 0 and red at 1.
    green->GetTransform().SetLocalPosition({0, 0, -1});
    EXPECT_EQ(Seen(), Green) << "the nearest";
    red->sortingOrder = 1;
    EXPECT_EQ(Seen(), Red);
    red->SetEnabled(false);
    EXPECT_EQ(Seen(), Green);
    // The layers are a bit mask: 2 is 1 << 1 and lets only layer 1 through, which leaves out green
    // although it is nearer.
    camera->layers = 2;
    blue->Owner().SetLayer(1);
    EXPECT_EQ(Seen(), Blue);
}

TEST_F(CameraTest, SortsAGroupAsOne) {
    auto group = SceneObject::Create("Group")->Add<SortingGroup>();
    auto inside = Square(Red, &group->Owner());
    // This order counts only inside the group. Against green's 1 it is the group's own order that
    // matters, so red stays below until that becomes 2.
    inside->sortingOrder = 100;
    auto outside = Square(Green);
    outside->sortingOrder = 1;
    EXPECT_EQ(Seen(), Green);
    group->sortingOrder = 2;
    EXPECT_EQ(Seen(), Red);
}

TEST_F(CameraTest, TellsWhereThingsAreOnTheScreen) {
    camera->GetTransform().SetLocalPosition({10, 0, -5});
    Vector3 screen = camera->WorldToScreen({10.5f, 0, 0});
    // Half a unit right of the camera is 16 + 0.5 * 16 = 24. The depth is the distance from z = -5
    // to 0.
    EXPECT_NEAR(screen.x, 24, 0.01);
    EXPECT_NEAR(screen.y, 16, 0.01);
    EXPECT_NEAR(screen.z, 5, 0.01);
    for (bool flat : {true, false}) {
        camera->isOrthographic = flat;
        camera->near = 0.1f;
        // The depth in z has to survive the first conversion, or the way back couldn't find the
        // point under a perspective camera.
        Vector3 back = camera->ScreenToWorld(camera->WorldToScreen({10.25f, -0.5f, 2}));
        EXPECT_LT((back - Vector3(10.25f, -0.5f, 2)).Length(), 0.01f);
    }
    auto square = Square(Red);
    square->GetTransform().SetLocalPosition({100, 0, 0});
    camera->Render();
    // The camera at x = 10 sees 9 to 11 only. The square at 100 is 2 wide and so begins at 99.
    EXPECT_FALSE(square->WasSeen());
    EXPECT_FLOAT_EQ(square->WorldBounds().min.x, 99);
}

TEST_F(CameraTest, RunsPassesOverThePicture) {
    auto red = Square(Red);
    Ref<Material> grey = Material::Of("grey");
    grey->SetNumber("_Strength", 1);
    ScreenPass::Add(New<MaterialPass>("Grey", grey));
    EXPECT_EQ(Seen(), Red) << "without post-processing no pass runs";
    camera->hasPostProcessing = true;
    Color32 seen = Seen();
    // Red makes up about 0.3 of the brightness, and 0.3 * 255 is about 76.
    EXPECT_NEAR(seen.r, 76, 1);
    EXPECT_EQ(seen.r, seen.g);
    ScreenPass::Find("Grey")->isEnabled = false;
    EXPECT_EQ(Seen(), Red);
    // TearDown doesn't remove passes, so the test takes back its own.
    ScreenPass::Remove("Grey");
}

TEST_F(CameraTest, GivesARendererItsOwnMaterial) {
    auto shared = Material::Of("grey");
    auto first = Square(Red), second = Square(Red);
    first->SetMaterial(shared);
    second->SetMaterial(shared);
    // Puts the second square on top, so the pixel seen is the one whose material changes below.
    second->sortingOrder = 1;
    EXPECT_EQ(Seen(), Red);
    second->Overrides().SetNumber("_Strength", 1);
    EXPECT_NE(Seen(), Red);
    second->ClearOverrides();
    second->OwnMaterial()->SetNumber("_Strength", 1);
    EXPECT_NE(Seen(), Red);
    // The change went to the renderer's own copy and left the shared material alone.
    EXPECT_EQ(shared->Number("_Strength"), 0);
    Ref<Material> own = second->OwnMaterial();
    // The renderer's own material goes with it, even though a Ref to it is still held here.
    DestroyNow(&second->Owner());
    EXPECT_FALSE(own);
    EXPECT_TRUE(shared);
}

}  // namespace
}  // namespace platform
