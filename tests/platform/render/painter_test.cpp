/*
 * Fills outlines and places pictures with a Painter, then takes the finished bitmap and checks
 * single pixels, often those right at an edge. Clips and spaces are objects that hold until the
 * end of their scope, so the braces in the tests decide what they apply to.
 */
#include "platform/render/painter.h"

#include <gtest/gtest.h>

namespace platform {
namespace {

constexpr Color Red = {1, 0, 0, 1};

TEST(Painter, CoversWhatLiesInsideAndLeavesHoles) {
    Painter painter(20, 10, 2);  // ten pixels in a unit
    Outline frame = Outline::Rectangle({0, 0, 1, 1});
    // The inner rectangle cuts a hole from pixel 3 to 6 in both directions.
    frame.Add(Outline::Rectangle({0.3f, 0.3f, 0.4f, 0.4f}));
    painter.Fill(frame, Red);
    // 0.05 units are half a pixel, so column 10 is half covered and gets an opacity of about 128.
    painter.Fill(Outline::Rectangle({1, 0, 0.05f, 1}), Red);
    Bitmap picture = painter.Take();
    EXPECT_EQ(picture.At(1, 1), Color32(Red));
    EXPECT_EQ(picture.At(5, 5).a, 0);
    EXPECT_NEAR(picture.At(10, 5).a, 128, 2);
    EXPECT_EQ(picture.At(11, 5).a, 0);
}

TEST(Painter, ClipsNestAndEndWithTheirScope) {
    Painter painter(10, 10, 10);
    Outline all = Outline::Rectangle({0, 0, 10, 10});
    {
        Painter::Clip left(painter, Outline::Rectangle({0, 0, 5, 10}));
        // Both clips hold at once, which leaves only the lower left quarter.
        Painter::Clip low(painter, Outline::Rectangle({0, 0, 10, 5}));
        painter.Fill(all, Red);
    }
    // Moves the origin to (8, 8) and doubles the scale, so the unit square below covers pixels 8
    // and 9. It would be invisible if the clips still held.
    Painter::Space corner(painter, {8, 8}, 2);
    painter.Fill(Outline::Rectangle({0, 0, 1, 1}), colors::White);
    Bitmap picture = painter.Take();
    EXPECT_EQ(picture.At(2, 2), Color32(Red));
    EXPECT_EQ(picture.At(7, 2).a, 0);
    EXPECT_EQ(picture.At(2, 7).a, 0);
    EXPECT_EQ(picture.At(9, 9), Color32(colors::White));
    EXPECT_EQ(picture.At(7, 7).a, 0);
}

TEST(Painter, PlacesOtherPictures) {
    Bitmap stamp(2, 1, colors::Clear);
    stamp.At(1, 0) = Red;
    Painter painter(16, 8, 16);
    painter.Fill(Outline::Rectangle({0, 0, 16, 8}), colors::White);
    {
        Painter::Clip low(painter, Outline::Rectangle({0, 0, 16, 4}));
        // The stamp becomes 12 x 8 pixels, from x = 6 to 18 and y = -2 to 6. The clip cuts it off
        // at 4, so (15, 5) stays white.
        Painter::Space corner(painter, {6, -2}, 2);
        painter.Place(stamp, {0, 0, 6, 4});  // reaches beyond the right edge and the lower one
    }
    Bitmap picture = painter.Take();
    EXPECT_EQ(picture.At(6, 2), Color32(colors::White));
    EXPECT_EQ(picture.At(15, 2), Color32(Red));
    EXPECT_EQ(picture.At(15, 5), Color32(colors::White));
    // Between the clear pixel and the red one it gets redder, without the black of the clear one.
    EXPECT_EQ(picture.At(11, 2).r, 255);
    // The stamp's two pixels have their middles at 9 and 15. Pixel 11 lies at 11.5, so it is (11.5
    // - 9) / 6 = 0.417 red, and 255 * 0.583 of the green remains, about 149.
    EXPECT_NEAR(picture.At(11, 2).g, 149, 2);
}

TEST(Painter, ColoursRunAndLieOverEachOther) {
    Painter painter(1, 100, 1);
    Outline all = Outline::Rectangle({0, 0, 1, 100});
    painter.Fill(all, Paint::Down(colors::White, colors::Black));
    // Half of the red over nearly black gives about 128. The ground is opaque, so the result stays
    // opaque.
    painter.Fill(Outline::Rectangle({0, 0, 1, 50}), Red.WithAlpha(0.5f));
    Bitmap picture = painter.Take();
    EXPECT_GT(picture.At(0, 99).g, 250);
    EXPECT_LT(picture.At(0, 0).g, 5);
    EXPECT_NEAR(picture.At(0, 0).r, 128, 3);
    EXPECT_EQ(picture.At(0, 0).a, 255);
}

}  // namespace
}  // namespace platform
