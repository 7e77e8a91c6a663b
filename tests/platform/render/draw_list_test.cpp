/*
 * Collects meshes in a DrawList, flushes them into a small window and checks the resulting pixels.
 * The tests cover joining draws, clips, masks, sliced sprites and textures with several levels.
 * Drawing only reaches the window with Flush, so a picture is read after it, and clips and masks
 * are pushed and popped in pairs around what they limit. One test compares a list that lives
 * through many frames with a new one for each frame.
 */
#include "platform/render/draw_list.h"

#include <gmock/gmock.h>

#include <random>

#include "platform/render/atlas.h"
#include "platform/render/shape.h"
#include "platform/render/sprite.h"
#include "platform/render/window.h"

namespace platform {
namespace {

constexpr Color32 Black = {0, 0, 0}, White = {255, 255, 255}, Red = {255, 0, 0};

Mesh Square(const Rect& area, Color color = colors::White) {
    Mesh mesh;
    mesh.AddQuad(area, {0, 0, 1, 1}, color);
    return mesh;
}

class DrawListTest : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(RenderDevice::Current().CanDraw());
        RenderDevice::Current().Clear(colors::Black);
        // Starts the count at zero, so that Draws tells only what the test itself causes.
        RenderDevice::Current().ResetDrawCounts();
        list.BeginScreen(window.Size());
    }
    // The picture is only complete once the list is flushed. Draw counts are read after this, too.
    Bitmap Finish() {
        list.Flush();
        return window.Picture();
    }
    static int64_t Draws() { return RenderDevice::Current().Counts().draws; }

    // Declared before the list, so the window is made first and goes last.
    Window window{{.title = "Test", .width = 100, .height = 100}};
    DrawList list;
};

TEST_F(DrawListTest, DrawsNeighboursTogether) {
    Atlas atlas(256);
    Color32 pixel = Red;
    Ref<Texture> page = atlas.Add(1, 1, &pixel).texture;
    // Twenty squares alternate between no texture and the atlas page. If these didn't share a
    // draw, each switch would cost one.
    for (float x = 0; x < 100; x += 10) {
        list.Draw(Square({x, 0, 5, 5}), {});
        list.Draw(Square({x, 10, 5, 5}), {}, {.texture = page});
    }
    // Has a texture of its own and would need a second draw, but x = 200 lies outside the window
    // of 100.
    list.Draw(Square({200, 0, 5, 5}), {}, {.texture = New<Texture>(Bitmap(2, 2))});
    EXPECT_EQ(Finish().At(2, 2), White);
    EXPECT_EQ(Draws(), 1) << "plain areas join the atlas, and what lies outside costs nothing";
}

TEST_F(DrawListTest, FramesLookAsIfEachWasTheFirst) {
    struct Tile {
        Vector2 at;
        float size;
        Color tint;
        bool isClipped;
        bool isNumbered;
    };
    // Meshes kept between frames, one for each size. Tiles that aren't numbered get a new mesh
    // every time.
    std::map<float, Mesh> numbered;
    auto square = [&](const Tile& tile) {
        if (!tile.isNumbered) return Square({0, 0, tile.size, tile.size});
        Mesh& mesh = numbered[tile.size];
        if (mesh.IsEmpty()) {
            mesh = Square({0, 0, tile.size, tile.size});
            // Numbered once, when it is built. Its contents don't change after that.
            mesh.SetNewNumber();
        }
        return mesh;
    };
    float left = 0;
    auto draw = [&](DrawList& on, const List<Tile>& tiles) {
        RenderDevice::Current().Clear(colors::Black);
        // Moving the left edge shifts the whole view while the tiles stay as they are.
        on.Begin(Matrix::Orthographic(left, left + 100, 0, 100, -10'000, 10'000), {100, 100});
        for (const Tile& tile : tiles) {
            if (tile.isClipped) on.PushClip({20, 20, 50, 50}, {});
            on.Draw(square(tile), Matrix::Translation(Vector3(tile.at, 0)), {.tint = tile.tint});
            if (tile.isClipped) on.PopClip();
        }
        on.Flush();
    };
    // A fixed seed gives the same changes in every run, so a failing frame number can be
    // reproduced.
    std::mt19937 random(7);
    auto number = [&](int32_t below) { return static_cast<int32_t>(random() % static_cast<uint32_t>(below)); };
    auto any = [&] {
        auto share = [&] { return static_cast<float>(number(5)) / 4; };
        // Positions run from -30 to 129 and sizes from 1 to 30, so some tiles are cut by the edge
        // and others lie outside. The calls sit in braces, which C++ evaluates from left to right,
        // so the random numbers are used in a fixed order.
        return Tile{{static_cast<float>(number(160) - 30), static_cast<float>(number(160) - 30)},
                    static_cast<float>(number(30) + 1),
                    {share(), share(), share(), share()},
                    number(3) == 0,
                    number(2) == 0};
    };
    List<Tile> tiles;
    for (int32_t i = 0; i < 12; ++i) tiles.Add(any());
    for (int32_t frame = 0; frame < 120; ++frame) {
        int32_t which = number(static_cast<int32_t>(tiles.Count()));
        // One small change for each frame: a tile added, removed, replaced or moved, or the view
        // shifted. The sixth case changes nothing, so that a repeated frame is tested as well.
        switch (number(6)) {
            case 0: tiles.Insert(which, any()); break;
            case 1: tiles.RemoveAt(which); break;
            case 2: tiles[which] = any(); break;
            case 3: tiles[which].at.x += 20; break;
            case 4: left = static_cast<float>(number(50)); break;
            default: break;
        }
        // Keeps at least one tile, since the next round picks one by a remainder and can't divide
        // by zero.
        if (tiles.IsEmpty()) tiles.Add(any());
        draw(list, tiles);
        // Has to be taken now, as the second drawing clears the same window.
        Bitmap remembered = window.Picture();
        // Knows no earlier frame, so its picture is what the long-lived list must match exactly.
        DrawList fresh;
        draw(fresh, tiles);
        ASSERT_EQ(remembered.pixels, window.Picture().pixels) << "frame " << frame;
    }
}

TEST_F(DrawListTest, ClipsInNestedRectangles) {
    list.PushClip({10, 10, 50, 50}, {});
    // Only the overlap remains: x from 30 to 59 and y from 10 to 39.
    list.PushClip({30, 0, 60, 40}, {});
    list.Draw(Square({0, 0, 100, 100}), {});
    list.PopClip();
    list.PopClip();
    Bitmap picture = Finish();
    EXPECT_EQ(picture.At(30, 10), White);
    EXPECT_EQ(picture.At(59, 39), White);
    // One pixel beyond each side of the overlap: left, right, below and above.
    for (auto [x, y] : {std::pair(29, 20), std::pair(60, 20), std::pair(40, 9), std::pair(40, 40)}) {
        EXPECT_EQ(picture.At(x, y), Black) << x << ", " << y;
    }
    // Both clips are gone by now, so there is nothing left to pop.
    EXPECT_THROW(list.PopClip(), InvalidOperationError);
}

TEST_F(DrawListTest, FadesAndRoundsTheEdgesOfAClip) {
    list.PushClip({0, 0, 100, 100}, {}, {20, 0}, 10);
    list.Draw(Square({0, 0, 100, 100}), {});
    list.PopClip();
    Bitmap picture = Finish();
    // The edge fades over 20 pixels. The middle of pixel 10 is 10.5 in, and 10.5 / 20 * 255 is
    // about 134.
    EXPECT_NEAR(picture.At(10, 50).r, 134, 4);
    EXPECT_EQ(picture.At(50, 50), White);
    EXPECT_EQ(picture.At(0, 0), Black);
}

TEST_F(DrawListTest, MasksByShape) {
    Mesh circle;
    // A radius of 30 turns the square of 60 into a circle around (50, 50).
    AddShape(circle, {20, 20, 60, 60}, Shape::Plain(colors::White, 30));
    list.PushMask(circle, {});
    list.Draw(Square({0, 0, 100, 50}), {});
    list.PopMask();
    list.Draw(Square({0, 90, 10, 10}, Color(1, 0, 0)), {});
    Bitmap picture = Finish();
    EXPECT_EQ(picture.At(50, 40), White);
    EXPECT_EQ(picture.At(50, 60), Black) << "a mask itself isn't seen";
    // About 39 from the middle, so inside the square around the circle but outside the circle
    // itself.
    EXPECT_EQ(picture.At(22, 22), Black);
    // Drawn after PopMask and far from the circle, so it shows that the mask has ended.
    EXPECT_EQ(picture.At(5, 95), Red);
}

TEST_F(DrawListTest, LeavesOutPicturesThatAreGone) {
    Ref<Texture> texture = New<Texture>(Bitmap(2, 2, Red));
    texture->Destroy();
    EXPECT_FALSE(texture);
    // Without a texture a square is plain white, as in the tests above. With one that was
    // destroyed it must not appear at all.
    list.Draw(Square({0, 0, 100, 100}), {}, {.texture = texture});
    EXPECT_EQ(Finish().At(50, 50), Black);
}

TEST_F(DrawListTest, KeepsTheBordersOfASlicedSprite) {
    Bitmap image(6, 6, White);
    // Paints a red frame one pixel wide around the white middle.
    for (int32_t i = 0; i < 6; ++i) image.At(i, 0) = image.At(i, 5) = image.At(0, i) = image.At(5, i) = Red;
    Ref<Texture> texture = New<Texture>(image);
    // Without smoothing, red and white meet in a sharp line and the pixels can be compared
    // exactly.
    texture->SetFilter(TextureFilter::Point);
    Mesh mesh;
    AddSlicedSprite(mesh, {0, 0, 100, 100}, Sprite(texture, {0, 0, 6, 6}, {1, 1, 1, 1}));
    list.Draw(mesh, {}, {.texture = texture});
    Bitmap picture = Finish();
    EXPECT_EQ(picture.At(0, 50), Red);
    // The border keeps its width of one pixel. Stretched along with the image it would be 100 / 6,
    // almost 17 pixels wide.
    EXPECT_EQ(picture.At(1, 50), White);
    EXPECT_EQ(picture.At(99, 1), Red);
}

TEST(Texture, ReadsFilesAndTellsWhenItCant) {
    Window window({.title = "Test", .width = 10, .height = 10});
    Bitmap image(3, 2, Red);
    image.At(0, 1) = {10, 20, 30, 0};
    std::string png = image.ToPng();
    std::span bytes(reinterpret_cast<const uint8_t*>(png.data()), png.size());
    Ref<Texture> texture = Texture::FromFile(bytes);
    ASSERT_TRUE(texture);
    EXPECT_EQ(texture->Width(), 3);
    EXPECT_EQ(texture->Pixels().At(0, 0), Red);
    // The position is a share of the size: 0.1 * 3 falls into column 0 and 0.9 * 2 into row 1, the
    // clear pixel.
    EXPECT_EQ(texture->OpacityAt({0.1f, 0.9f}), 0);
    for (size_t length : {size_t{0}, size_t{10}, bytes.size() / 2}) {
        EXPECT_FALSE(Texture::FromFile(bytes.first(length))) << length << " bytes";
    }
}

TEST(Texture, TakesItsLevelsOneByOne) {
    Window window({.title = "Test", .width = 10, .height = 10});
    auto small = New<Texture>(Bitmap(2, 2, Red));
    // The three levels are 4 x 4, 2 x 2 and 1 x 1. Each gets a color of its own, so the one that
    // is drawn can be told apart.
    auto layered = New<Texture>(TextureLayout{.width = 4, .height = 4, .levels = 3});
    layered->SetPixels(Bitmap(4, 4, White));
    layered->CopyFrom(*small, 1);
    layered->SetPixels(Bitmap(1, 1, Black), 2);
    EXPECT_EQ(layered->Pixels().At(3, 3), White);
    // A 2 x 2 picture fits level 1 but not level 0, and with three levels the last valid number is
    // 2.
    EXPECT_THROW(layered->CopyFrom(*small, 0), ArgumentError);
    EXPECT_THROW(layered->SetPixels(Bitmap(1, 1), 3), ArgumentOutOfRangeError);

    // At half the size, the texture's second level is visible.
    RenderDevice::Current().Clear(colors::Black);
    DrawList list;
    list.BeginScreen(window.Size());
    list.Draw(Square({0, 0, 2, 2}), {}, {.texture = layered});
    list.Flush();
    EXPECT_EQ(window.Picture().At(0, 0), Red);
}

}  // namespace
}  // namespace platform
