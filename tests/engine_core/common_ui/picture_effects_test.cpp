#include "engine_core/common_ui/images/picture_effects.h"

#include "engine_core/common_ui/controls/text_chromatic_outline.h"
#include "platform/ui/controls.h"
#include "tests/platform/ui/ui_test.h"

namespace engine_core::common_ui {
namespace {

class PictureEffectsTest : public platform::UiTest {
protected:
    void SetUp() override {
        Screen::Open({.title = "Effects", .width = 1000, .height = 1000});
        UiTest::SetUp();
    }
    void TearDown() override {
        UiTest::TearDown();
        Screen::Close();
    }
    template <class TEffect>
    Ref<TEffect> AddRed(Rect area) {
        Ref<Image> image = Add("image", root, area)->Add<Image>();
        image->SetSprite(New<Sprite>(New<Texture>(Bitmap(8, 8, Color32(255, 0, 0)))));
        return image->Owner().Add<TEffect>();
    }
};

// The picture is saved, so that people can look at it. The test only checks a few pixels.
TEST_F(PictureEffectsTest, HeartsOtherColoursSlantsAndSeams) {
    Ref<HeartMaskController> heart = AddRed<HeartMaskController>({0, 800, 200, 200});
    Ref<HeartMaskController> around = AddRed<HeartMaskController>({200, 800, 200, 200});
    // A heart that has already been drawn follows its values.
    Frame();
    heart->SetHeartSize({180, 180});
    around->SetInvertMask(true);
    around->SetHeartColor(colors::White);
    AddRed<HsvAdjustmentController>({400, 800, 200, 200})->hue = 120;
    AddRed<TiltImage>({600, 800, 100, 100})->angle = 45;
    Ref<Label> label = controls::AddLabel(*root, "HI", "title");
    label->SetFontSize(300);
    label->SetColor(colors::White);
    label->Owner().Add<TextChromaticOutline>()->leftOffset = {-20, 0};

    Frame(3);
    Screen::SavePicture(testing::TempDir() + "effects.png");
    Bitmap picture = Screen::GetWindow()->Picture();
    auto at = [&](int32_t x, int32_t y) { return picture.At(x, y); };
    const Color32 Red(255, 0, 0), White(255, 255, 255), Green(0, 255, 0);
    EXPECT_EQ(at(100, 900), Red);
    EXPECT_NE(at(10, 810), Red);
    EXPECT_NE(at(100, 985), Red);  // between its two halves
    EXPECT_EQ(at(300, 900), White);
    EXPECT_EQ(at(210, 810), Red);
    EXPECT_EQ(at(500, 900), Green);
    EXPECT_EQ(at(790, 895), Red);
    EXPECT_NE(at(605, 895), Red);
    // The letters are still at the expected indices, after those of their seams.
    const TextPicture& letters = label->Body().Picture();
    EXPECT_EQ(letters.meshes.First().mesh.vertices.size(), 3 * 2 * 4u);
    EXPECT_EQ(letters.characters.First().vertex, 2 * 2 * 4);
}

TEST_F(PictureEffectsTest, GrayComesAndGoesOnce) {
    auto picture = Add("picture", root, {0, 0, 10, 10})->Add<Image>();
    picture->SetColor({0.5f, 1, 0, 1});
    auto first = picture->Owner().Add<GrayOutSetter>(), second = root->Add<GrayOutSetter>();
    first->targetGraphicList = {picture};
    first->targetSetterList = {second};
    second->targetSetterList = {first};
    for (int32_t i = 0; i < 2; ++i) second->SetGrayOut(true);
    EXPECT_TRUE(first->IsGrayOut());
    EXPECT_LT(picture->GetColor().g, 0.9f);
    EXPECT_FLOAT_EQ(picture->GetColor().r * 2, picture->GetColor().g);
    first->SetGrayOut(false);
    EXPECT_FALSE(second->IsGrayOut());
    EXPECT_EQ(picture->GetColor(), (Color{0.5f, 1, 0, 1}));
}

// Lights a picture like the darkest part of a figure.
class InShade : public CanvasPart, public MeshEffect {
    void Change(List<Vertex>& triangles) override {
        for (Vertex& corner : triangles) corner.uv1 = {0.8f, -0.5f};
    }
};

// The light on 3D figures has two tones. A material can add a third one, and set the places where light comes sooner.
TEST_F(PictureEffectsTest, FiguresHaveAThirdToneWhereTheyNameIt) {
    auto add = [&](float x) {
        Ref<Image> image = Add("figure", root, {x, 0, 100, 100})->Add<Image>();
        image->SetSprite(New<Sprite>(New<Texture>(Bitmap(8, 8, Color32(255, 255, 255)))));
        image->Owner().Add<InShade>();
        auto material = Material::Of("toon");
        for (int32_t pass : {1, 2}) material->SetPass(pass, false);
        image->SetMaterial(material);
        return material;
    };
    add(0);
    auto deep = add(100);
    deep->SetKeyword("DEEP_SHADE", true);
    deep->SetColor("_DeepShade_Color", {1, 0, 0, 1});
    auto graded = add(200);
    graded->SetKeyword("SHADING_GRADE", true);
    graded->SetTexture("_ShadingGradeMap", New<Texture>(Bitmap(8, 8, Color32(255, 255, 255))));
    Frame(3);
    Screen::SavePicture(testing::TempDir() + "tones.png");
    Bitmap picture = Screen::GetWindow()->Picture();
    auto at = [&](int32_t x) { return picture.At(x, 50); };
    EXPECT_LT(at(50).r, at(50).b);
    EXPECT_GT(at(50).g, 100);
    EXPECT_EQ(at(150), Color32(255, 0, 0));
    EXPECT_GT(at(250).r, at(50).r);
}

}  // namespace
}  // namespace engine_core::common_ui
