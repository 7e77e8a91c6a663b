/*
 * Renders a painted pitch through a camera and compares pixels with and without each full-screen
 * effect. The first two tests use a Volume whose settings are changed directly or by its animation
 * controllers. The last one uses a blur controller on the camera itself, which runs over time and
 * passes its numbers to a shared material. Expected values follow from the colors of Pitch(), so a
 * change to the drawing changes them too.
 */
#include "engine_core/rendering/screen_effects.h"

#include <gmock/gmock.h>

#include "engine_core/rendering/full_screen_pass.h"
#include "engine_core/rendering/radial_blur_controller.h"
#include "platform/assets/template_text.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/transform.h"
#include "platform/render/renderer.h"
#include "platform/render/screen.h"

namespace engine_core::rendering {
namespace {

// A part of a pitch with a ball. The effects are easy to see on its lines and colors.
Bitmap Pitch() {
    Bitmap picture(480, 270);
    for (int32_t y = 0; y < picture.height; ++y) {
        for (int32_t x = 0; x < picture.width; ++x) {
            Color32 color = x / 60 % 2 ? Color32{54, 148, 62} : Color32{74, 176, 80};
            // Later lines paint over earlier ones: stripes, then the ring and the middle line,
            // then the ball around (240, 135), and last the bands below row 225. At (30, 240) the
            // band is 30 / 12 = 2, which is red.
            float toSpot = std::hypot(static_cast<float>(x - 240), static_cast<float>(y - 135));
            if (std::abs(toSpot - 90) < 3 || std::abs(x - 240) < 3) color = {255, 255, 255};
            if (toSpot < 26) color = (x / 9 + y / 9) % 2 ? Color32{250, 250, 250} : Color32{24, 24, 40};
            if (y > 225) color = x / 12 % 3 ? Color32{214, 60, 60} : Color32{250, 210, 70};
            picture.At(x, y) = color;
        }
    }
    return picture;
}

// A camera that draws the pitch into a texture. The pictures are also saved, so that people can look at them.
struct ScreenEffectsTest : testing::Test {
    Ref<Camera> camera;
    Ref<Volume> volume;

    void SetUp() override {
        Screen::Open({.title = "Test", .width = 480, .height = 270});
        ASSERT_TRUE(RenderDevice::Current().CanDraw());
        camera = SceneObject::Create("Camera")->Add<Camera>();
        // Half of the visible height: 2.7 units for 270 rows. Tests compare the result with
        // Pitch() at the same coordinates, so picture and target have to match pixel for pixel.
        camera->orthographicSize = 1.35f;
        camera->hasPostProcessing = true;
        camera->SetTarget(New<Texture>(TextureLayout{.width = 480, .height = 270, .isTarget = true}));
        auto pitch = SceneObject::Create("Pitch")->Add<SpriteRenderer>();
        pitch->SetSprite(New<Sprite>(New<Texture>(Pitch())));
        volume = Copy(TemplateText("Look:\n    + Volume  profile=[RadialBlur, InvertColor, Grayscale, FastBlur]\n"
                                   "    + RadialBlurAnimationController\n    + InvertColorAnimationController",
                                   "Look")
                          .Build()
                          .get())
                     ->Get<Volume>();
    }
    void TearDown() override {
        World::DestroyScene(true);
        camera = {};
        volume = {};
        Screen::Close();
    }

    Bitmap Seen(const std::string& name = {}) const {
        camera->Render();
        Bitmap seen = camera->Target()->Pixels();
        if (!name.empty()) seen.SavePng(testing::TempDir() + "effect_" + name + ".png");
        return seen;
    }
    // The average difference between neighbors in a row. It gets smaller when a picture is blurred.
    static double Sharpness(const Bitmap& picture, int32_t fromX, int32_t toX, int32_t y) {
        // Adds up the red channel differences of toX - fromX pairs, so only values from ranges of
        // equal length can be compared. The last pair reads column toX, which must still be inside
        // the picture.
        double sum = 0;
        for (int32_t x = fromX; x < toX; ++x) sum += std::abs(picture.At(x, y).r - picture.At(x + 1, y).r);
        return sum;
    }
};

TEST_F(ScreenEffectsTest, ChangeThePictureOfTheirCameraOnly) {
    Bitmap plain = Seen("none");
    Color32 red = plain.At(30, 240);
    EXPECT_EQ(red, (Color32{214, 60, 60}));

    auto invert = volume->Find<InvertColor>();
    invert->weight = 1;
    // Each channel becomes 255 minus itself: 255 - 214 = 41 and 255 - 60 = 195.
    EXPECT_EQ(Seen("invert").At(30, 240), (Color32{41, 195, 195}));
    invert->isEnabled = false;
    EXPECT_EQ(Seen().At(30, 240), red);

    auto grey = volume->Find<Grayscale>();
    grey->weight = 0.999f;
    Color32 seen = Seen("grayscale").At(30, 240);
    EXPECT_NEAR(seen.r, seen.g, 1);
    EXPECT_NEAR(seen.r, seen.b, 1);
    // The weight of the grayscale is still set here. The camera's own switch alone brings the red
    // back.
    camera->hasPostProcessing = false;
    EXPECT_EQ(Seen().At(30, 240), red);
    camera->hasPostProcessing = true;
    grey->weight = 0;

    // Row 240 crosses the bands at the bottom, which change color often enough to give a blur
    // something to smooth.
    double sharpness = Sharpness(plain, 60, 420, 240);
    auto fast = volume->Find<FastBlur>();
    fast->strength = 8;
    fast->downsample = 2;
    EXPECT_LT(Sharpness(Seen("fast_blur"), 60, 420, 240), sharpness * 0.5);
    // Each effect is turned off before the next one, so that the pictures show one at a time.
    fast->strength = 0;

    auto radial = volume->Find<RadialBlur>();
    radial->strength = 40;
    // Settings limit what is assigned to them: 40 is stored as 32.
    EXPECT_EQ(radial->strength, 32.0f);
    radial->sampleCount = 16;
    Bitmap blurred = Seen("radial_blur");
    // A radial blur grows with the distance from the middle, so it is measured at the left edge.
    EXPECT_LT(Sharpness(blurred, 0, 120, 240), Sharpness(plain, 0, 120, 240) * 0.5);
    // This pixel is in the middle of a 9 pixel tile of the ball, only about 7 pixels from the
    // center, so a small shift still finds the same color.
    EXPECT_EQ(blurred.At(246, 139), plain.At(246, 139)) << "the middle stays";
}

TEST_F(ScreenEffectsTest, ControllersMoveTheSettings) {
    auto invert = volume->Get<InvertColorAnimationController>();
    invert->active = true;
    invert->weight = 2;
    FrameLoop::RunFrame(0.1);
    // The controller copies its values into the volume on each frame, and 2 is limited to 1. The
    // radial blur's controller is not active and therefore keeps its effect disabled.
    EXPECT_EQ(volume->Find<InvertColor>()->weight, 1.0f);
    EXPECT_FALSE(volume->Find<RadialBlur>()->isEnabled);
    // This controller has no volume beside it. The frame has to pass without one.
    SceneObject::Create("Alone")->Add<RadialBlurAnimationController>();
    FrameLoop::RunFrame(0.1);
}

TEST_F(ScreenEffectsTest, ABlurComesHoldsAndGoesAroundItsTarget) {
    auto blur = camera->Owner().Add<RadialBlurController>();
    blur->innerRadiusPx = 30;
    blur->outerRadiusPx = 100;
    blur->useDither = false;
    auto frames = [](int count) {
        while (count-- > 0) FrameLoop::RunFrame(0.125);
    };
    blur->fadeInTime = 0.25f;
    blur->fadeOutTime = 0.25f;
    blur->StartIndependentBlur(1, {}, 1.7f);
    // A second start right after the first must not disturb the fade.
    blur->StartIndependentBlur(1, {}, 1.7f);
    // Two frames of 0.125 seconds are exactly the fade-in time of 0.25.
    frames(2);
    EXPECT_EQ(blur->intensity, 1);
    Ref<Material> material = FullScreenPass::TheMaterial();
    Bitmap plain = Pitch(), seen = Seen("radial_blur_ring");
    EXPECT_EQ(seen.At(240, 135), plain.At(240, 135));
    EXPECT_LT(Sharpness(seen, 0, 120, 240), Sharpness(plain, 0, 120, 240) * 0.6);
    // The sample count 8, then 1 / 8 and 1 / (8 - 1), worked out once for the shader.
    EXPECT_EQ(material->GetColor("_SampleCountParams"), (Color{8, 0.125f, 1.0f / 7, 0}));
    // Radii are given in pixels and passed on as a share of the picture's height.
    EXPECT_FLOAT_EQ(material->Number("_InnerRadius"), 30.0f / 270);

    blur->SetEnableFullScreenRenderable(false);
    EXPECT_EQ(Seen().At(30, 240), plain.At(30, 240));
    blur->SetEnableFullScreenRenderable(true);
    // Six frames, or 0.75 seconds, after the start the blur still holds. After eleven frames, or
    // 1.375 seconds, it has faded out.
    frames(4);
    EXPECT_EQ(blur->intensity, 1);
    frames(5);
    EXPECT_EQ(blur->intensity, 0);

    // Values at or beyond the limits: an outer radius below the inner one, a falloff that is
    // raised to 0.5, and a single sample.
    blur->outerRadiusPx = 0;
    blur->falloffPow = 0.2f;
    blur->samples = 1;
    blur->StartIndependentBlur(0, SceneObject::Create("Ball")->GetTransform().Owner().Get<Transform>(), 0);
    frames(3);
    // Started with 0 for both numbers, the blur still reaches 0.8.
    EXPECT_EQ(blur->intensity, 0.8f);
    EXPECT_GT(material->Number("_OuterRadius"), material->Number("_InnerRadius"));
    EXPECT_EQ(material->Number("_FalloffPow"), 0.5f);
    // With one sample, 1 / (samples - 1) would divide by zero, so the third number is 1 as well.
    EXPECT_EQ(material->GetColor("_SampleCountParams"), (Color{1, 1, 1, 0}));
    blur->StopIndependentBlur();
    frames(2);
    EXPECT_EQ(blur->intensity, 0);
}

}  // namespace
}  // namespace engine_core::rendering
