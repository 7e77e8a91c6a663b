#include <gmock/gmock.h>

#include "platform/math/color.h"
#include "platform/math/matrix.h"
#include "platform/math/rect.h"

namespace platform {
namespace {

void ExpectNear(Vector3 a, Vector3 b, float tolerance = 1e-3f) {
    EXPECT_LT((a - b).Length(), tolerance)
        << a.x << " " << a.y << " " << a.z << " instead of " << b.x << " " << b.y << " " << b.z;
}

TEST(Color, ParsesWhatMarkupWrites) {
    EXPECT_EQ(Color::Parse("#f00"), Color(1, 0, 0, 1));
    EXPECT_EQ(Color::Parse("#FF000000"), Color(1, 0, 0, 0));
    EXPECT_EQ(Color::Parse("white"), colors::White);
    for (const char* wrong : {"", "#", "#12", "#12345", "#gg0000", "no such name"}) {
        EXPECT_FALSE(Color::Parse(wrong)) << wrong;
    }
    EXPECT_EQ(Color::Hex(0x12AB34, 0.5f).ToHex(), "12AB3480");
}

TEST(Quaternion, KeepsEulerAngles) {
    for (Vector3 angles : {Vector3(0, 0, 90), Vector3(10, 200, 300), Vector3(350, 45, 5), Vector3(90, 30, 0)}) {
        ExpectNear(Quaternion::Euler(angles).EulerAngles(), angles, 0.1f);
    }
    // A rotation by 90 degrees about z turns right into up.
    ExpectNear(Quaternion::Euler({0, 0, 90}) * Vector3(1, 0, 0), {0, 1, 0});
    for (Vector3 forward :
         {Vector3(0, 0, 1), Vector3(1, 2, 3), Vector3(0, 0, -1), Vector3(0, 1, 0), Vector3(-1, 0, 0)}) {
        ExpectNear(Quaternion::LookRotation(forward) * Vector3(0, 0, 1), forward.Normalized());
    }
}

TEST(Matrix, PlacesProjectsAndInverts) {
    Matrix placed = Matrix::Placement({100, 200, 0}, Quaternion::Euler({0, 0, 90}), {2, 2, 2});
    ExpectNear(placed.Point({10, 0, 0}), {100, 220, 0});
    ExpectNear(placed.Inverse().Point({100, 220, 0}), {10, 0, 0});
    Matrix camera = Matrix::Perspective(60, 0.5f, 0.3f, 1000);
    ExpectNear(camera.Project({0, 0, 0.3f}), {0, 0, -1});
    ExpectNear(camera.Project({0, 0, 1000}), {0, 0, 1});
    ExpectNear(camera.Inverse().Project(camera.Project({3, 4, 50})), {3, 4, 50}, 0.1f);
}

TEST(Math, PicturesAreCutToTheirPlaceInTheMiddle) {
    EXPECT_EQ(PartThatFills({100, 100}, {100, 200}), (Rect{0, 0.25f, 1, 0.5f}));
    EXPECT_EQ(PartThatFills({100, 200}, {50, 50}), (Rect{0.25f, 0, 0.5f, 1}));
    EXPECT_EQ(PartThatFills({0, 10}, {50, 50}), (Rect{0, 0, 1, 1}));
}

}  // namespace
}  // namespace platform
