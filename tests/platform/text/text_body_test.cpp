#include "platform/text/text_body.h"

#include <gmock/gmock.h>

namespace platform {
namespace {

constexpr Rect Box = {0, 0, 400, 100};

TEST(TextBody, BuildsOnlyWhatChanged) {
    TextBody body;
    body.SetText("Goal!");
    EXPECT_TRUE(body.Update(Box, 1));
    EXPECT_FALSE(body.Update(Box, 1));
    body.SetText("Goal!");
    body.SetStyle(body.Style());
    EXPECT_FALSE(body.Update(Box, 1));
    body.SetText("<size=50%>Miss");
    EXPECT_TRUE(body.Update(Box, 1));
    EXPECT_EQ(body.Text(), "<size=50%>Miss");
    body.MarkDirty();
    EXPECT_TRUE(body.Update(Box, 1));
}

TEST(TextBody, OffersItsLettersBeforeTheyAreDrawn) {
    TextBody body;
    body.SetText("a b");
    int listener = body.AddListener([](TextPicture& picture) {
        // Adds a copy of each letter behind the original.
        Mesh& mesh = picture.meshes[0].mesh;
        std::vector<Vertex> letters = mesh.vertices;
        mesh.vertices.insert(mesh.vertices.begin(), letters.begin(), letters.end());
        picture.meshes[0].RebuildTriangles();
    });
    body.Update(Box, 1);
    ASSERT_EQ(body.Picture().characters.Count(), 3);
    EXPECT_TRUE(body.Picture().characters[0].isVisible);
    EXPECT_FALSE(body.Picture().characters[1].isVisible);
    EXPECT_EQ(body.Picture().characters[2].vertex, 4);
    EXPECT_EQ(body.Generated().meshes[0].mesh.vertices.size(), 8u);
    EXPECT_EQ(body.Picture().meshes[0].mesh.vertices.size(), 16u);
    EXPECT_EQ(body.Picture().meshes[0].mesh.indices.size(), 24u);

    // The corners begin at the lower left, and go clockwise.
    const std::vector<Vertex>& corners = body.Generated().meshes[0].mesh.vertices;
    EXPECT_LT(corners[0].position.y, corners[1].position.y);
    EXPECT_LT(corners[1].position.x, corners[2].position.x);

    body.RemoveListener(listener);
    EXPECT_TRUE(body.Update(Box, 1));
    EXPECT_EQ(body.Picture().meshes[0].mesh.vertices.size(), 8u);
}

TEST(TextBody, RunsALineThatIsTooLong) {
    TextBody body;
    body.SetStyle({.size = 40});
    body.marquee = {.isEnabled = true, .speed = 100, .rest = 1};
    body.SetText("short");
    body.Update(Box, 1);
    EXPECT_FALSE(body.IsMarqueeRunning());
    body.SetText("ああああああああああああああああああああ");
    body.Update(Box, 1);
    ASSERT_TRUE(body.IsMarqueeRunning());
    EXPECT_FALSE(body.Advance(1)) << "it rests at the head first";
    EXPECT_TRUE(body.Advance(2));
    EXPECT_FLOAT_EQ(body.marquee.position, 0.5f);
    body.marquee.ReturnToHead();
    EXPECT_FLOAT_EQ(body.marquee.position, 0);
}

}  // namespace
}  // namespace platform
