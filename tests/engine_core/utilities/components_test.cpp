/*
 * The tests cover small interface components and helpers: a running text, vertical writing,
 * numbers made of sprites, a shake, objects hidden by environment, device checks and anchor
 * positions. The component tests hang their parts on a shared root object, move time on in short
 * frames and read the resulting positions or texts. Device information and save data are global,
 * so the tests that change them also put them back or release them.
 */
#include <gmock/gmock.h>

#include "engine_core/extensions/color_extensions.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/utilities/anchor_type.h"
#include "engine_core/utilities/device_utility.h"
#include "engine_core/utilities/hide_in_app_environments.h"
#include "engine_core/utilities/sprite_font_num_ui.h"
#include "engine_core/utilities/ticker_text_ui.h"
#include "engine_core/utilities/transform_shaker_tween.h"
#include "engine_core/utilities/vertical_writing_text_ui.h"
#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"
#include "platform/ui/label.h"
#include "tests/support/own_folders.h"

using namespace engine_core;
using namespace engine_core::utilities;

namespace {

class ComponentsTest : public testing::Test {
protected:
    ~ComponentsTest() override { World::DestroyScene(); }

    static void Run(double seconds) {
        // The small tolerance absorbs rounding errors of the repeated subtraction, which could
        // otherwise add a frame.
        for (double left = seconds; left > 0.001; left -= 0.05) FrameLoop::RunFrame(0.05);
    }

    Ref<SceneObject> root = SceneObject::CreateRectangle("Root");
};

TEST_F(ComponentsTest, ATickerRunsOnlyIfItsTextIsTooWide) {
    Ref<TickerTextUI> ticker = root->Add<TickerTextUI>();
    ticker->text = SceneObject::Create("Text", root.get())->Add<Label>();
    RectTransform& text = ticker->text->Rectangle();
    // This place differs from zero to show that the ticker starts from where the text was laid
    // out.
    text.SetAnchoredPosition({20, 3});
    ticker->Rectangle().SetWidth(400);
    ticker->scrollSpeed = 1000;
    ticker->firstScrollDelay = 1;

    ticker->SetText("Hi");
    // This is longer than the delay, so a text that could scroll would have moved by now.
    Run(2);
    EXPECT_EQ(text.AnchoredPosition(), (Vector2{20, 3}));

    std::string news = "The league begins on Monday, and every first victory of the day is worth twice as much";
    ticker->SetText(news);
    float width = ticker->text->Measure(news).x;
    ASSERT_GT(width, 400);
    // Just short of the delay of one second, the text must still stand at its start.
    Run(0.9);
    EXPECT_EQ(text.AnchoredPosition().x, 20);
    // After 1.3 seconds it has scrolled for about 0.3 seconds at 1000 units per second, far enough
    // to pass zero from 20.
    Run(0.4);
    EXPECT_LT(text.AnchoredPosition().x, 0);
    // The text appears again on the right.
    float before = text.AnchoredPosition().x;
    // The text moves left until it jumps to the right, and that jump ends the loop. The limit of
    // 200 frames stops the search if it never comes.
    for (int32_t i = 0; i < 200 && text.AnchoredPosition().x <= before; ++i) {
        before = text.AnchoredPosition().x;
        FrameLoop::RunFrame(0.05);
    }
    EXPECT_GT(text.AnchoredPosition().x, 300);

    ticker->SetEnabled(false);
    float stopped = text.AnchoredPosition().x;
    ticker->SetEnabled(true);
    // Enabling the ticker again doesn't resume the scrolling. It takes another SetText, which also
    // puts the text back at its start.
    Run(2);
    EXPECT_EQ(text.AnchoredPosition().x, stopped);
    ticker->SetText(news);
    EXPECT_EQ(text.AnchoredPosition().x, 20);
}

TEST_F(ComponentsTest, VerticalLettersStandBelowEachOther) {
    Ref<Label> label = root->Add<Label>();
    label->SetText("Go l");
    // While the root is inactive, the component can get its label before it is first activated.
    root->SetActive(false);
    root->Add<VerticalWritingTextUI>()->text = label;
    root->SetActive(true);
    // Lays out the text directly, so its picture can be read without running a frame.
    label->Body().Update({0, 0, 500, 100}, 1);
    const TextPicture& picture = label->Body().Picture();
    std::vector<float> centers, bottoms;
    for (const TextCharacter& character : picture.characters) {
        if (!character.isVisible) continue;
        const auto& vertices = picture.meshes[character.material].mesh.vertices;
        const Vertex* corners = &vertices[character.vertex];
        // Corners 0 and 2 lie opposite each other, so their mean is the middle of the letter.
        centers.push_back((corners[0].position.x + corners[2].position.x) / 2);
        bottoms.push_back(corners[0].position.y);
    }
    // The text has four characters, but the blank is invisible and was skipped.
    ASSERT_EQ(centers.size(), 3u);
    EXPECT_NEAR(centers[1], centers[0], 0.01);
    EXPECT_NEAR(centers[2], centers[0], 0.01);
    // The blank before the last letter also needs space.
    EXPECT_GT(bottoms[1] - bottoms[2], 1.5f * (bottoms[0] - bottoms[1]));
}

TEST_F(ComponentsTest, NumbersAreMadeOfSprites) {
    Ref<SpriteFontNumUI> number = root->Add<SpriteFontNumUI>();
    number->numberText = root->Add<Label>();
    number->SetNumber(-120);
    // The sign stays plain text, and the digits become sprite tags in their order.
    EXPECT_EQ(number->numberText->Text(), "-<sprite=1><sprite=2><sprite=0>");
    auto digits = New<SpriteFont>();
    number->SetSpriteAsset(digits);
    EXPECT_EQ(number->numberText->GetTextStyle().sprites, digits);
}

TEST_F(ComponentsTest, OneShakeAtATimeEndsWhereItBegan) {
    Ref<TransformShakerTween> shaker = root->Add<TransformShakerTween>();
    Vector3 start{3, 4, 0};
    root->GetTransform().SetLocalPosition(start);
    auto distance = [&] { return (root->GetTransform().LocalPosition() - start).Length(); };
    shaker->Shake(0.5f, 10);
    Run(0.2);
    EXPECT_GT(distance(), 0);
    // This call comes while the first shake still runs and is ignored. Had it taken over, the
    // object would still be shaking when 0.5 seconds have passed.
    shaker->Shake(5, 10);
    Run(0.5);
    EXPECT_LT(distance(), 1e-4);

    // The folders come first, so that the save data used below belongs to this test.
    OwnFolders folders;
    // With this setting StartShake leaves the object where it is.
    save_data::LocalSaveManager::SaveData().LocalConfigData.commonData.fieldDisplayType = 1;
    shaker->StartShake();
    Run(0.1);
    EXPECT_LT(distance(), 1e-4);
    // Drops the changed setting, which later tests would otherwise find in the shared instance.
    save_data::LocalSaveManager::ReleaseInstance();
}

TEST_F(ComponentsTest, SomeObjectsAreNotForTheReleasedGame) {
    auto make = [&](List<apps::AppEnvironmentType> hidden) {
        Ref<SceneObject> object = SceneObject::CreateTemplate("Debug");
        object->Add<HideInAppEnvironments>()->hideInEnvironments = std::move(hidden);
        // The list is filled in on the template, so the copy has it from the beginning.
        return Copy(object.get())->IsActiveSelf();
    };
    // The tests run as PRD: a list that contains it hides the object, while DEV alone doesn't.
    EXPECT_FALSE(make({apps::AppEnvironmentType::DEV, apps::AppEnvironmentType::PRD}));
    EXPECT_TRUE(make({apps::AppEnvironmentType::DEV}));
    EXPECT_TRUE(make({}));
}

TEST(DeviceUtility, KnowsSmallDevicesAndVibrates) {
    DeviceInfo before = Device::Info(), info = before;
    for (int32_t memory : {4095, 4096}) {
        info.memoryMegabytes = memory;
        Device::Simulate(info);
        // The limit is 4096 megabytes, and a device with exactly that much isn't a small one.
        EXPECT_EQ(DeviceSpecChecker::IsLowSpecDevice(), memory == 4095);
    }
    Device::Simulate(before);

    // The strength is kept between 1 and 255, so even a power of 0 vibrates. Stopping is what
    // brings it to 0.
    for (auto [power, strength] : {std::pair(0, 1), std::pair(128, 128), std::pair(300, 255)}) {
        VibrationManager::VibrateForDuration(1, 1000, power);
        EXPECT_EQ(Device::VibrationStrength(), strength);
    }
    VibrationManager::StopVibration();
    EXPECT_EQ(Device::VibrationStrength(), 0);
}

TEST(AnchorType, IsAPlaceInTheUnitSquare) {
    // The first number runs from left to right and the second from bottom to top.
    EXPECT_EQ(GetAnchorVector(AnchorType::TopLeft), (Vector2{0, 1}));
    EXPECT_EQ(GetAnchorVector(AnchorType::TopCenter), (Vector2{0.5f, 1}));
    EXPECT_EQ(GetAnchorVector(AnchorType::BottomRight), (Vector2{1, 0}));
    EXPECT_EQ(GetAnchorVector(AnchorType(9)), (Vector2{0.5f, 0.5f}));
    EXPECT_EQ(extensions::GrayOutColor(colors::White), (Color{0.5f, 0.5f, 0.5f, 1}));
}

}  // namespace
