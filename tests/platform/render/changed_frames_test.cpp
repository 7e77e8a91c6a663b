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
    ChangedFrames& frames = *device;
    RenderDevice::SetCurrent(std::move(device));
    frames.SetScreenSize(64, 64);

    DrawList list;
    Ref<Texture> picture = New<Texture>(Bitmap(4, 4, colors::White));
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
    EXPECT_FALSE(isNew(0, colors::White));
    EXPECT_TRUE(isNew(1, colors::White));
    EXPECT_TRUE(isNew(1, Color::Hex(0xFF0000)));
    EXPECT_FALSE(isNew(1, Color::Hex(0xFF0000)));

    // A picture in between is complete, whether or not anything has changed.
    drawSquare(1, Color::Hex(0xFF0000));
    EXPECT_EQ(frames.Read({2, 2, 1, 1}).pixels[0], Color32(255, 0, 0, 255));
    EXPECT_TRUE(frames.EndFrame());

    isNew(1, colors::White);
    // Of a frame in which little moves, the rest stays as it was.
    isNew(1, colors::White);
    isNew(2, colors::White);
    isNew(3, colors::White);
    EXPECT_EQ(frames.Read({2, 2, 1, 1}).pixels[0], Color32(0, 0, 0, 255));
    EXPECT_EQ(frames.Read({18, 2, 1, 1}).pixels[0], Color32(255, 255, 255, 255));
    EXPECT_EQ(frames.Read({40, 40, 1, 1}).pixels[0], Color32(0, 0, 0, 255));

    picture->SetPixels(Bitmap(4, 4, colors::Black));
    EXPECT_TRUE(isNew(1, colors::White));
    isNew(1, colors::White);
    EXPECT_FALSE(isNew(1, colors::White));
    frames.DrawNextFrame();
    EXPECT_TRUE(isNew(1, colors::White));
}

}  // namespace
}  // namespace platform
