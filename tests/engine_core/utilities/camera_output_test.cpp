/*
 * The tests show a camera's picture in a UI image and check the path in both directions. On the
 * way out, the sender gives the camera a texture that fits the image and the device, and keeps it
 * fitting when the image is resized. On the way back, the input handler turns touches on the image
 * into drags, pinches and taps, the last as rays into the camera's world. ManualControllableCamera
 * moves and zooms the camera within bounds.
 */
#include "engine_core/utilities/camera_output_sender_input_handler.h"
#include "engine_core/utilities/manual_controllable_camera.h"
#include "engine_core/utilities/render_texture_ui.h"
#include "platform/render/renderer.h"
#include "tests/platform/ui/ui_test.h"

namespace engine_core::utilities {
namespace {

// An image of 400 by 200 pixels shows the picture of a camera. Its lower left corner is at (100, 100).
struct CameraOutputTest : UiTest {
    Ref<CameraOutputSender> sender;
    Ref<CameraOutputSenderInputHandler> input;
    Ref<RawImage> image;

    void SetUp() override {
        UiTest::SetUp();
        // The device is set before the image is assigned, because the size of the texture depends
        // on it.
        Simulate({1000, 1000}, 8000);
        Ref<SceneObject> panel = Add("Panel", root, {100, 100, 400, 200});
        image = panel->Add<RawImage>();
        input = panel->Add<CameraOutputSenderInputHandler>();
        // The camera is added first, and the sender then joins it on the same object, where
        // AttachedCamera finds it.
        sender = SceneObject::Create("Camera")->Add<Camera>()->Owner().Add<CameraOutputSender>();
        input->cameraOutputSender = sender;
        Detach(sender->SetOutputImage(image));
        Frame();
    }
    static void Simulate(Vector2 screen, int32_t megabytes) {
        // Starting from the present device keeps its other properties unchanged.
        DeviceInfo device = Device::Info();
        device.screenSize = screen;
        device.memoryMegabytes = megabytes;
        Device::Simulate(device);
    }
    Vector2 TextureSize() const { return sender->AttachedCamera()->PixelSize(); }
};

TEST_F(CameraOutputTest, TheTextureFitsTheImageAndTheDevice) {
    EXPECT_EQ(TextureSize(), Vector2(400, 200));
    EXPECT_EQ(image->Picture(), sender->AttachedCamera()->Target());
    EXPECT_TRUE(sender->AttachedCamera()->IsEnabled());
    Simulate({1000, 2400}, 3000);
    Detach(sender->SetOutputImage(image));
    // On this device the texture has 0.4 times the size of the image: 400 by 200 becomes 160 by
    // 80.
    EXPECT_EQ(TextureSize(), Vector2(160, 80));

    sender->DeactivateOutput();
    EXPECT_FALSE(image->Owner().IsActiveSelf());
    EXPECT_FALSE(sender->AttachedCamera()->IsEnabled());
    // Switching the sender off and on brings back an image that DeactivateOutput has hidden.
    sender->SetEnabled(false);
    sender->SetEnabled(true);
    EXPECT_TRUE(image->Owner().IsActiveSelf());

    Task<> fade = sender->ChangeOutputImageColorAsync({0, 0, 0, 1}, 0.5f);
    FrameLoop::RunFrame(0.25);
    // Half of the time has passed, so the colour is halfway from white to black.
    EXPECT_EQ(image->GetColor(), (Color{0.5f, 0.5f, 0.5f, 1}));
    FrameLoop::RunFrame(0.25);
    EXPECT_TRUE(fade.IsDone());
    EXPECT_EQ(image->GetColor(), colors::Black);
}

TEST_F(CameraOutputTest, TheTextureFollowsTheImage) {
    image->Get<RectTransform>()->SetSizeDelta({600, 500});
    // One frame is enough for the new size, without another call of SetOutputImage.
    Frame();
    EXPECT_EQ(TextureSize(), Vector2(600, 500));
    // Image and camera must still share one texture after the change of size.
    EXPECT_EQ(image->Picture(), sender->AttachedCamera()->Target());
}

TEST_F(CameraOutputTest, APanelBehindTheImageFollowsIt) {
    auto view = Add("View", root, {0, 0, 10, 10})->Add<RenderTextureUI>();
    view->picture = image;
    view->panel = Add("Back", root, {0, 0, 10, 10})->Get<RectTransform>();
    Detach(view->ShowAsync(sender->AttachedCamera(), {}));
    // The image alone is resized. Both the panel, which began at 10 by 10, and the texture have to
    // follow within a frame.
    image->Get<RectTransform>()->SetSizeDelta({300, 250});
    Frame();
    EXPECT_EQ(view->panel->Size(), Vector2(300, 250));
    EXPECT_EQ(TextureSize(), Vector2(300, 250));
}

TEST_F(CameraOutputTest, TheImageShowsWhatTheCameraSees) {
    // The window has the size of the simulated screen, so positions in the layout are also pixels
    // in the picture.
    Screen::Open({.title = "Test", .width = 1000, .height = 1000});
    ASSERT_TRUE(RenderDevice::Current().CanDraw());
    auto ball = SceneObject::Create("Ball")->Add<SpriteRenderer>();
    ball->SetSprite(New<Sprite>(New<Texture>(Bitmap(400, 400, {250, 160, 20}))));
    // At 20 pixels per unit, 5 units put the ball 100 pixels right of the image's centre at (300,
    // 200), which is (400, 200). The point checked at (200, 200) lies as far to the left.
    ball->GetTransform().SetLocalPosition({5, 0, 0});
    Detach(sender->SetOutputImage(image));
    Frame();
    Screen::Draw();
    Bitmap seen = Screen::GetWindow()->Picture();
    seen.SavePng(testing::TempDir() + "camera_output.png");
    EXPECT_EQ(seen.At(400, 200), (Color32{250, 160, 20}));
    EXPECT_EQ(seen.At(200, 200), (Color32{0, 0, 0})) << "clear where nothing is";
    Screen::Close();
}

TEST_F(CameraOutputTest, TouchesBecomeDragsPinchesAndTaps) {
    Vector2 dragged;
    float pinched = 0;
    int taps = 0;
    Ray ray;
    input->onDrag.Subscribe([&](Vector2 by) { dragged += by; });
    input->onPinch.Subscribe([&](float by) { pinched += by; });
    input->onTap.Subscribe([&](const Ray& at) { ray = at, ++taps; });
    TestPointer first(0), second(1);
    // Press and release get a frame each, so that the handler sees both.
    auto tap = [&] {
        first.Press({400, 200});
        Frame();
        first.Release();
        Frame();
    };
    tap();
    EXPECT_EQ(taps, 0) << "it is switched off at first";
    input->SetInputEnabled(true);
    tap();
    EXPECT_EQ(taps, 1);
    // The point is at three quarters of a picture that is 20 units wide.
    EXPECT_NEAR(ray.origin.x, 5, 1e-3);
    EXPECT_NEAR(ray.origin.y, 0, 1e-3);

    first.Press({200, 200});
    Frame();
    for (float x : {220.0f, 240.0f, 260.0f}) {
        first.Move({x, 200});
        Frame();
    }
    EXPECT_EQ(dragged, Vector2(60, 0));
    second.Press({360, 200});
    Frame();
    first.Move({280, 200});
    Frame();
    // The distance shrinks from 100 to 80 pixels, and closing fingers count as positive.
    EXPECT_EQ(pinched, 20) << "the fingers have closed";
    // One finger is lifted, and the camera follows the other one without a jump.
    second.Release();
    Frame();
    first.Move({290, 200});
    Frame();
    // The 60 from before plus 10 for the way from 280 to 290. The move during the pinch wasn't a
    // drag.
    EXPECT_EQ(dragged, Vector2(70, 0));
    first.Release();
    Frame();
    EXPECT_EQ(taps, 1) << "that was no tap";
}

TEST_F(CameraOutputTest, TheCameraStaysInItsAreaAndFindsBack) {
    auto manual = sender->Owner().Add<ManualControllableCamera>();
    Transform& place = manual->GetTransform();
    Ref<Camera> camera = sender->AttachedCamera();
    camera->orthographicSize = 5;  // the picture has 20 by 10 units
    manual->Drag({-40, 20});
    // The picture shows 20 units on 400 pixels, so 20 pixels are one unit. The camera moves
    // against the finger, as if the world were being pulled along.
    EXPECT_EQ(place.Position(), Vector3(2, -1, 0));

    List<Ref<Transform>> corners;
    // Two opposite corners span the area: x from -12 to 14 and y from -30 to 30. Their depth of 7
    // doesn't reach the camera, whose z stays 0.
    for (Vector3 at : {Vector3(-12, -30, 7), Vector3(14, 30, 7)}) {
        Ref<SceneObject> corner = SceneObject::Create("Corner");
        corner->GetTransform().SetPosition(at);
        corners.Add(&corner->GetTransform());
    }
    manual->SetBounds(corners);
    manual->Drag({-400, -400});
    // Unlimited, the drag would lead to (22, 19). Half of the view is 10 units wide, so x stops at
    // 14 - 10 = 4, while y is still within its limit of 25.
    EXPECT_EQ(place.Position(), Vector3(4, 19, 0));
    manual->Pinch(1000);
    // The picture is twice as wide as high, so 26 units of width mean 13 of height, and the size
    // is half of that.
    EXPECT_EQ(camera->orthographicSize, 6.5f) << "the area is 26 wide";
    // A view as wide as the area has one possible place, the middle between -12 and 14.
    EXPECT_EQ(place.Position(), Vector3(1, 19, 0));

    manual->StartResetCamera(0.5f);
    FrameLoop::RunFrame(0.25);
    // Halfway through the reset, the camera is halfway between (1, 19) and the origin.
    EXPECT_EQ(place.Position(), Vector3(0.5f, 9.5f, 0));
    FrameLoop::RunFrame(0.25);
    EXPECT_EQ(place.Position(), Vector3());
    EXPECT_EQ(camera->orthographicSize, 5);
}

}  // namespace
}  // namespace engine_core::utilities
