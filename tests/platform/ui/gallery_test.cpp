/*
 * Draws sprites, effects, masks, a card from a template and a decorated label into one window,
 * saves the picture and compares single pixels with expected colours. The areas and the pixels use
 * the same coordinates, with y growing upward, so a checked place can be found from the area of
 * its image. The test then shows the canvas through a turned camera and reads some of the same
 * places again.
 */
#include <gmock/gmock.h>

#include "platform/assets/template_text.h"
#include "platform/ui/controls.h"
#include "platform/ui/mask.h"
#include "tests/platform/ui/ui_test.h"

namespace platform {
namespace {

// Shows many kinds of graphics in one picture. It is saved, so that people can look at it. The test only checks a few
// places.
class GalleryTest : public UiTest {
protected:
    // The window is opened before the base class sets up and closed after it has cleaned up, so
    // what the base class makes has a window for its whole life.
    void SetUp() override {
        Screen::Open({.title = "Gallery", .width = 1000, .height = 1000});
        UiTest::SetUp();
    }
    void TearDown() override {
        UiTest::TearDown();
        Screen::Close();
    }
    static Ref<Sprite> MakeSprite() {
        // A cross in a frame that is 8 pixels wide.
        Bitmap pixels(64, 64, Color32(255, 255, 255));
        for (int32_t y = 0; y < 64; ++y) {
            for (int32_t x = 0; x < 64; ++x) {
                // The frame covers 0 to 7 and 56 to 63 on both axes, which is 8 pixels on each
                // side and fits the border given to the sprite below.
                bool isFrame = x < 8 || y < 8 || x >= 56 || y >= 56;
                // Each bar of the cross is nine pixels wide, from 28 to 36. Where a bar meets the
                // frame, the frame's colour wins.
                bool isCross = std::abs(x - 32) < 5 || std::abs(y - 32) < 5;
                if (isFrame) pixels.At(x, y) = Color32(200, 30, 30);
                if (!isFrame && isCross) pixels.At(x, y) = Color32(30, 60, 200);
            }
        }
        return New<Sprite>(New<Texture>(pixels), Rect{0, 0, 64, 64}, SpriteBorder{8, 8, 8, 8});
    }
    // The test must set the sprite before it calls this, because SetUp doesn't.
    Ref<Image> AddImage(Rect area) {
        Ref<Image> image = Add("image", root, area)->Add<Image>();
        image->SetSprite(sprite);
        return image;
    }
    Ref<Sprite> sprite;
};

TEST_F(GalleryTest, PicturesMasksAndEffects) {
    controls::AddPanel(*root, "back", "panel")->Rectangle().Stretch();
    sprite = MakeSprite();
    AddImage({20, 800, 180, 180});
    AddImage({220, 800, 180, 90})->SetType(Image::Type::Sliced);
    AddImage({220, 900, 180, 80})->SetKeepsAspect(true);
    AddImage({420, 800, 180, 180})->SetType(Image::Type::Tiled);
    Ref<Image> filled = AddImage({620, 800, 180, 180});
    filled->SetFill(FillDirection::Radial);
    // 0.7 of a turn is 252 degrees, so a wedge of 108 degrees stays empty. Two places in the red
    // frame are checked later, one in the wedge and one outside it.
    filled->SetFillAmount(0.7f);
    AddImage({820, 800, 160, 180})->Owner().Add<GreyEffect>();
    AddImage({20, 600, 180, 180})->Owner().Add<BlurEffect>()->SetDistance(0.05f);
    AddImage({220, 600, 180, 180})->Owner().Add<MultiplyEffect>();

    Ref<Image> round = Add("round", root, {420, 600, 180, 180})->Add<Image>();
    // A radius of 90 on a square of 180 makes a full circle.
    round->SetShape(Shape::Plain(colors::White, 90));
    // The white circle only cuts what is within it and isn't seen itself.
    round->Owner().Add<ShapeMask>()->showsGraphic = false;
    Ref<Image> within = controls::AddPanel(round->Owner(), "within", "");
    within->SetSprite(sprite);
    within->Rectangle().Stretch();

    Ref<SceneObject> soft = Add("soft", root, {620, 600, 360, 180});
    Ref<RectMask> mask = soft->Add<RectMask>();
    mask->softness = {60, 0};
    mask->cornerRadius = 40;
    mask->insetTop = 20;
    // The panel reaches 100 beyond the mask on all sides, so the edges that are seen come from the
    // mask and not from the panel.
    controls::AddPanel(*soft, "within", "primary")->Rectangle().Stretch(-100, -100, -100, -100);

    // The same controls, built from a template.
    Ref<SceneObject> card = TemplateText(R"(
Card: center 460 240 -250 -50
    + Image style=panel
    + Button
    Title: top 80 10 30
        + Label text="Template" style=heading horizontal=Center vertical=Middle
    Line: bottom 90 20 30
        + Label text="A line that is much too long for its place" wrap=false marquee=true
        )",
                                         "card")
                                .Build();
    // The card was built without a parent. Only this copy is on the canvas, and so the checks use
    // the copy.
    Ref<SceneObject> copy = Copy(card.get(), root.get());
    EXPECT_EQ(copy->Find("Title")->Get<Label>()->Text(), "Template");
    Ref<Label> ends = controls::AddLabel(*root, "自動サイズ Auto size", "heading");
    ends->Rectangle().SetAnchors({0, 0}, {0, 0});
    ends->Rectangle().SetPivot({0, 0});
    ends->Rectangle().SetAnchoredPosition({540, 400});
    ends->Rectangle().SetSize({400, 100});
    ends->SetAutoSize(10, 200);
    ends->SetTextLook({.gradient = TextGradient::Vertical(Color::Hex(0xFF8800), Color::Hex(0xCC0044)),
                       .outline = 4,
                       .outlineColor = colors::White,
                       .shadowOffset = {0, -6},
                       .shadowColor = {0, 0, 0, 0.5f}});

    // The line on the card must have begun to run by the time it is checked, so many frames pass
    // first.
    Frame(140);
    Screen::SavePicture(testing::TempDir() + "gallery.png");
    EXPECT_TRUE(copy->Find("Line")->Get<Label>()->IsMarqueeRunning());
    Bitmap picture = Screen::GetWindow()->Picture();
    // Holds the picture by reference. When a new picture is assigned further down, the same
    // function reads the new one.
    auto at = [&](int32_t x, int32_t y) {
        Color32 pixel = picture.At(x, y);
        return std::array<int32_t, 3>{pixel.r, pixel.g, pixel.b};
    };
    // Accepts a difference of 12 in each channel, for smoothing and rounding. A 30, for example,
    // may be 18 to 42.
    auto isNear = [](std::array<int32_t, 3> color) {
        return testing::ElementsAre(testing::AllOf(testing::Ge(color[0] - 12), testing::Le(color[0] + 12)),
                                    testing::AllOf(testing::Ge(color[1] - 12), testing::Le(color[1] + 12)),
                                    testing::AllOf(testing::Ge(color[2] - 12), testing::Le(color[2] + 12)));
    };
    constexpr std::array<int32_t, 3> Red = {200, 30, 30}, Blue = {30, 60, 200};
    // The middle of the first image, 20 + 90 and 800 + 90, where the bars of the cross meet.
    EXPECT_THAT(at(110, 890), isNear(Blue));
    EXPECT_THAT(at(225, 805), isNear(Red));  // its corners keep their size
    EXPECT_THAT(at(640, 960), testing::Not(isNear(Red)));  // the last part of the circle is empty
    EXPECT_THAT(at(790, 960), isNear(Red));
    // The middle of the grey image, where the sprite is blue. By the usual weights for brightness,
    // 0.299 * 30 + 0.587 * 60 + 0.114 * 200 is 67.
    EXPECT_THAT(at(900, 890), isNear({67, 67, 67}));
    EXPECT_THAT(at(510, 690), isNear(Blue));
    // This is 85 from the middle on both axes, so about 120 away, beyond the radius of 90. Without
    // the mask, the red frame would be here.
    EXPECT_THAT(at(425, 605), testing::Not(isNear(Red)));  // outside the round mask

    // If a camera shows the canvas, it looks the same, wherever the camera is.
    Ref<Camera> camera = SceneObject::Create("camera")->Add<Camera>();
    camera->isOrthographic = false;
    camera->GetTransform().SetPosition({5, -3, 10});
    camera->GetTransform().SetLocalEulerAngles({20, 140, 0});
    root->Get<Canvas>()->camera = camera;
    // The canvas has to be drawn through the camera before a new picture is taken.
    Frame(2);
    picture = Screen::GetWindow()->Picture();
    EXPECT_THAT(at(110, 890), isNear(Blue));
    EXPECT_THAT(at(225, 805), isNear(Red));
    EXPECT_THAT(at(510, 690), isNear(Blue));
    EXPECT_THAT(at(425, 605), testing::Not(isNear(Red)));
    List<Ref<Graphic>> hits = Pointers::HitsAt({110, 890});
    // The image at this place and the panel that lies behind everything.
    EXPECT_EQ(hits.Count(), 2);
}

}  // namespace
}  // namespace platform
