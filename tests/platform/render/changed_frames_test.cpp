/*
 * Draws frames through a device that compares each one with what came before, and checks when
 * EndFrame reports a new picture. The first test draws straight to the screen, the second through
 * a texture that is itself a target. Both also read pixels back, because a frame that is only
 * partly redrawn must still look as if it had been drawn whole.
 */
#include "platform/render/changed_frames.h"

#include <gmock/gmock.h>

#include "platform/render/draw_list.h"
#include "platform/render/gl_device.h"
#include "platform/render/window.h"

namespace platform {
namespace {

TEST(ChangedFrames, OnlyAFrameThatDiffersIsDrawn) {
    Window window({.title = "Still", .width = 64, .height = 64});
    auto device = std::make_unique<ChangedFrames>(MakeGlDevice());
    // SetCurrent takes over the device below. The reference stays valid, since moving the pointer
    // doesn't move the object.
    ChangedFrames& frames = *device;
    RenderDevice::SetCurrent(std::move(device));
    frames.SetScreenSize(64, 64);

    DrawList list;
    Ref<Texture> picture = New<Texture>(Bitmap(4, 4, colors::White));
    // Leaves the frame open, so that a test can read from it before EndFrame.
    auto drawSquare = [&](float x, Color color) {
        Mesh square;
        square.AddQuad({0, 0, 16, 16}, {0, 0, 1, 1}, color);
        frames.Clear(colors::Black, true);
        list.BeginScreen({64, 64});
        list.Draw(square, Matrix::Translation({x, 0, 0}), {.texture = picture});
        list.Flush();
    };
    auto isNew = [&](float x, Color color) {
        drawSquare(x, color);
        return frames.EndFrame();
    };
    isNew(0, colors::White);
    isNew(0, colors::White);
    // The results of the first two frames are left unchecked. By the third, the same picture must
    // count as unchanged.
    EXPECT_FALSE(isNew(0, colors::White));
    EXPECT_TRUE(isNew(1, colors::White));
    EXPECT_TRUE(isNew(1, Color::Hex(0xFF0000)));
    EXPECT_FALSE(isNew(1, Color::Hex(0xFF0000)));

    // A picture that is read during the frame is complete, whether anything has changed or not.
    drawSquare(1, Color::Hex(0xFF0000));
    EXPECT_EQ(frames.Read({2, 2, 1, 1}).pixels[0], Color32(255, 0, 0, 255));
    // The same picture gave false just before; reading it makes the frame count as drawn.
    EXPECT_TRUE(frames.EndFrame());

    isNew(1, colors::White);
    // If little has changed in a frame, the rest keeps its old pixels.
    isNew(1, colors::White);
    isNew(2, colors::White);
    isNew(3, colors::White);
    // The square now covers x from 3 to 18. Pixel 2 was white in the frame before and must be
    // cleared, pixel 18 is newly covered, and pixel 40 was never touched.
    EXPECT_EQ(frames.Read({2, 2, 1, 1}).pixels[0], Color32(0, 0, 0, 255));
    EXPECT_EQ(frames.Read({18, 2, 1, 1}).pixels[0], Color32(255, 255, 255, 255));
    EXPECT_EQ(frames.Read({40, 40, 1, 1}).pixels[0], Color32(0, 0, 0, 255));

    picture->SetPixels(Bitmap(4, 4, colors::Black));
    EXPECT_TRUE(isNew(1, colors::White));
    isNew(1, colors::White);
    EXPECT_FALSE(isNew(1, colors::White));
    // Forces a single frame through, although it is the same as the last.
    frames.DrawNextFrame();
    EXPECT_TRUE(isNew(1, colors::White));
}

TEST(ChangedFrames, ATextureIsDrawnAgainOnlyWhereItChanges) {
    Window window({.title = "World", .width = 64, .height = 64});
    auto device = std::make_unique<ChangedFrames>(MakeGlDevice());
    ChangedFrames& frames = *device;
    RenderDevice::SetCurrent(std::move(device));
    frames.SetScreenSize(64, 64);

    DrawList list;
    auto draw = [&](Vector2 size, const Ref<Texture>& picture, float x, Color color) {
        Mesh square;
        square.AddQuad({0, 0, size.x, size.y}, {0, 0, 1, 1}, color);
        list.Draw(square, Matrix::Translation({x, 0, 0}), {.texture = picture});
    };
    // One sample is a plain target, two make it a multisampled one.
    for (int32_t samples : {1, 2}) {
        SCOPED_TRACE(samples);
        auto world = New<Texture>(TextureLayout{.width = 64, .height = 64, .isTarget = true, .samples = samples});
        auto isNew = [&](float x) {
            {
                // The scope ends before the screen is drawn, so the drawing below goes to the
                // window again.
                TargetScope scope(*world);
                frames.Clear(colors::Black, true);
                list.BeginScreen({64, 64});
                draw({16, 16}, {}, 40, colors::White);
                draw({8, 8}, {}, x, Color::Hex(0xFF0000));
                list.Flush();
            }
            frames.Clear(colors::Black, true);
            list.BeginScreen({64, 64});
            // This call is the same in every frame. A change can only be noticed through what was
            // drawn into the texture.
            draw({64, 64}, world, 0, colors::White);
            list.Flush();
            return frames.EndFrame();
        };
        isNew(0);
        isNew(0);
        EXPECT_FALSE(isNew(0)) << "nothing moves in the world";
        EXPECT_TRUE(isNew(10));
        EXPECT_FALSE(isNew(10));
        EXPECT_TRUE(isNew(20));
        Bitmap picture = world->Pixels();
        // Picks from row 4, which crosses both squares: for x = 12 the index is 4 * 64 + 12 = 268.
        auto at = [&](const Bitmap& seen, int32_t x) { return seen.pixels[static_cast<size_t>(4 * 64 + x)]; };
        // The red square is 8 wide and went from 10 to 20, so 12 is uncovered and 22 is covered.
        // The white one stays at 40 to 55.
        EXPECT_EQ(at(picture, 12), Color32(0, 0, 0, 255)) << "where it was";
        EXPECT_EQ(at(picture, 22), Color32(255, 0, 0, 255));
        EXPECT_EQ(at(picture, 45), Color32(255, 255, 255, 255)) << "what stands still";
        isNew(21);
        Bitmap screen = frames.Read({0, 0, 64, 64});
        // A step from 20 to 21 uncovers just this one column.
        EXPECT_EQ(at(screen, 20), Color32(0, 0, 0, 255));
        EXPECT_EQ(at(screen, 25), Color32(255, 0, 0, 255));
        EXPECT_EQ(at(screen, 45), Color32(255, 255, 255, 255));
        isNew(21);
        world->SetPixels(Bitmap(64, 64, colors::White));
        // The drawing is the same as in the last frame, but the texture's pixels no longer come
        // from it. Everything must be drawn again, or pixel 12 would stay white.
        EXPECT_TRUE(isNew(21)) << "painted over by somebody else";
        EXPECT_EQ(at(world->Pixels(), 12), Color32(0, 0, 0, 255));
    }
}

}  // namespace
}  // namespace platform
