/*
 * Lays out a small canvas for simulated screens and checks the sizes that SafeArea works out. The
 * fixture builds a canvas with a scaler, a target with a safe and a fixed rectangle, and settings
 * for a design of 1000 by 2000. A test adds the target, calls Show to set the screen and run a
 * frame, and then reads the rectangles. The expected numbers are in canvas units, while screens
 * and safe areas are given in pixels.
 */
#include "framework/core/safe_area.h"

#include <gtest/gtest.h>

#include "framework/ui/canvas_filler.h"
#include "platform/assets/assets.h"
#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"
#include "platform/ui/canvas.h"

using namespace framework;

namespace {

class SafeAreaTest : public testing::Test {
protected:
    // The target isn't added to the area here, so that a test can change the settings first.
    SafeAreaTest() {
        canvas = SceneObject::CreateRectangle("Canvas");
        canvas->Add<Canvas>();
        canvas->Add<CanvasScaler>();
        area = canvas->Add<SafeArea>();
        area->resolutionSettings = settings;
        target = SceneObject::Create("Target", canvas.get())->Add<SafeAreaTarget>();
        Ref<SceneObject> safe = SceneObject::Create("Safe", canvas.get());
        target->safeArea = safe->Get<RectTransform>();
        target->fixedArea = SceneObject::Create("Fixed", safe.get())->Get<RectTransform>();
        settings->referenceResolution = {1000, 2000};
    }
    ~SafeAreaTest() override {
        World::DestroyScene();
        Device::Simulate(device);
    }

    // Runs one frame on a screen of this size.
    void Show(Vector2 screen, Rect safe) {
        // Starts from the real device, so only the screen and the safe area differ.
        DeviceInfo info = device;
        info.screenSize = screen;
        info.safeArea = safe;
        Device::Simulate(info);
        FrameLoop::RunFrame(1.0 / 60);
    }

    // Taken before a test simulates another screen, and put back by the destructor.
    DeviceInfo device = Device::Info();
    Ref<UIResolutionSettings> settings = SceneObject::CreateTemplate("Settings")->Add<UIResolutionSettings>();
    Ref<SceneObject> canvas;
    Ref<SafeArea> area;
    Ref<SafeAreaTarget> target;
};

TEST_F(SafeAreaTest, TheDesignSizeFillsTheSafeArea) {
    area->AddTarget(target);
    Show({500, 1000}, {0, 0, 500, 1000});
    EXPECT_EQ(canvas->Get<CanvasScaler>()->ReferenceResolution(), (Vector2{1000, 2000}));
    EXPECT_EQ(target->fixedArea->Size(), (Vector2{1000, 2000}));

    // There is a notch at the top, so the next frame changes the layout.
    Show({500, 1000}, {0, 0, 500, 800});
    // The 2000 units of the design must fit into 800 of 1000 pixels, so the whole canvas is 2000 *
    // 1000 / 800 = 2500 units high. That is 0.4 pixels per unit, which makes the width 500 / 0.4 =
    // 1250.
    EXPECT_EQ(canvas->Get<CanvasScaler>()->ReferenceResolution(), (Vector2{1000, 2500}));
    EXPECT_EQ(target->safeArea->AnchorMax(), (Vector2{1, 0.8f}));
    EXPECT_EQ(target->fixedArea->Size(), (Vector2{1250, 2000}));

    // If the area stays the same, nothing happens.
    canvas->Get<CanvasScaler>()->SetReferenceResolution({10, 20});
    FrameLoop::RunFrame(1.0 / 60);
    EXPECT_EQ(canvas->Get<CanvasScaler>()->ReferenceResolution(), (Vector2{10, 20}));
}

TEST_F(SafeAreaTest, ContentIsHeldToItsSize) {
    area->AddTarget(target);
    settings->maxResolution = {1500, 1800};
    // 2000 units in 900 pixels are 0.45 pixels per unit, so the safe area is about 4444 by 2000
    // units and over the limit on both axes.
    Show({2000, 1000}, {0, 0, 2000, 900});
    EXPECT_EQ(target->fixedArea->Size(), (Vector2{1500, 1800}));
    settings->maxResolution = {};
    area->fixedResolutionX = area->fixedResolutionY = true;
    // The safe area differs from the one before, so a new layout runs and takes up the changed
    // settings.
    Show({2000, 1000}, {0, 0, 2000, 1000});
    EXPECT_EQ(target->fixedArea->Size(), (Vector2{1000, 2000}));
    EXPECT_EQ(target->fixedArea->Position(), canvas->GetTransform().Position());
}

TEST_F(SafeAreaTest, BackgroundsReachTheEdgesOfTheCanvas) {
    settings->maxResolution = {1400, 0};
    area->AddTarget(target);
    Ref<SceneObject> page = SceneObject::Create("Page", &target->fixedArea->Owner());
    // The page lies inside the fixed area with margins of its own, so the background has to reach
    // out past both to touch the edges of the canvas.
    page->Get<RectTransform>()->Stretch(0, 180, 0, 112);
    Ref<SceneObject> background = SceneObject::Create("Background", page.get());
    background->Add<CanvasFiller>();
    Ref<SceneObject> bar = SceneObject::Create("Bar", page.get());
    bar->Get<RectTransform>()->SetAnchors({0, 1}, {1, 1});
    bar->Get<RectTransform>()->SetSizeDelta({0, 110});
    // Inactive while the filler is added, so isBar is already set when the filler becomes active.
    bar->SetActive(false);
    bar->Add<CanvasFiller>()->isBar = true;
    bar->SetActive(true);

    for (Vector2 screen : {Vector2{2000, 1000}, {500, 1000}}) {
        // Leaves a tenth of the width free on either side, for example 200 to 1800 of 2000 pixels.
        Show(screen, {screen.x * 0.1f, 0, screen.x * 0.8f, screen.y});
        // One more frame, so the fillers have also run after the layout was finished.
        FrameLoop::RunFrame(1.0 / 60);
        Rect all = canvas->Get<RectTransform>()->WorldRect();
        Rect filled = background->Get<RectTransform>()->WorldRect(), line = bar->Get<RectTransform>()->WorldRect();
        EXPECT_LT(((filled.Min() - all.Min()).Length() + (filled.Max() - all.Max()).Length()), 0.1f);
        EXPECT_NEAR(line.x, all.x, 0.1f);
        EXPECT_NEAR(line.width, all.width, 0.1f);
        // A bar is widened to the canvas but keeps its height.
        EXPECT_NEAR(bar->Get<RectTransform>()->Size().y, 110, 0.01f);
    }
}

TEST_F(SafeAreaTest, WithoutSettingsNothingIsLaidOut) {
    area->resolutionSettings = {};
    area->AddTarget(target);
    Vector2 before = target->safeArea->Size();
    // With settings this safe area would change the size, as it leaves out 300 of 1000 pixels.
    Show({500, 1000}, {0, 100, 500, 700});
    EXPECT_EQ(target->safeArea->Size(), before);
}

TEST_F(SafeAreaTest, TheGamesSettingsOutliveTheirAsset) {
    auto loaded = Assets::Load<UIResolutionSettings>("Settings/UIResolutionSettings.asset");
    loaded.WaitInPlace();
    Ref<UIResolutionSettings> game = loaded.Result();
    // The reference taken before has to keep the settings alive after the handle is released.
    loaded.Release();
    EXPECT_TRUE(game);
    EXPECT_EQ(game->referenceResolution, (Vector2Int{1080, 1920}));
}

}  // namespace
