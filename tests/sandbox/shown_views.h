/*
 * Gives tests a screen with a canvas on which prefabs can be shown and photographed. SetUp opens
 * the screen, loads the tables and the colours, then makes the canvas; TearDown takes these down
 * in the reverse order. Show turns a name into an address for ShowAt, which hangs a copy of the
 * prefab under the canvas and hands back one of its components. The prefabs stay in a list until
 * TearDown, so a test needs to hold only the component.
 */
#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/assets/assets.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "tests/engine_core/game_screen_test.h"
#include "tests/sandbox/training_tables.h"

namespace engine_core {

// Shows views from `Controls` on an empty screen, with the game's own tables.
class ShownViews : public GameScreenTest {
protected:
    void SetUp() override {
        Screen::Open({.title = "Views", .width = 540, .height = 960});
        GameScreenTest::SetUp();
        tables.emplace();
        auto colours = Assets::Load<value_assets::ColorValueAsset>("ValueAssets/UIColor.asset");
        colours.WaitInPlace();
        value_assets::ColorValueAssetLoader::LoadAsset(colours.Result());
        colours.Release();
        canvas = SceneObject::CreateRectangle("Canvas");
        canvas->Add<Canvas>()->sortingLayer = "Page";
        canvas->Add<CanvasScaler>();
    }
    void TearDown() override {
        views.Clear();
        canvas = nullptr;
        GameScreenTest::TearDown();
        tables.reset();
        Screen::Close();
    }
    template <class T>
    Ref<T> Show(const std::string& name) {
        return ShowAt<T>("Controls/" + name + ".prefab");
    }
    template <class T>
    Ref<T> ShowAt(const std::string& address) {
        // The address is a parameter and not a capture, so the coroutine keeps its own copy while
        // it waits.
        auto load = [](std::string address) static -> Task<Ref<SceneObject>> {
            auto handle = Assets::Load<SceneObject>(address);
            co_await handle.Wait();
            co_return handle.Result();
        };
        Ref<SceneObject> view = views.Add(Run(load(address)));
        return Copy(view.get(), canvas.get())->template Get<T>();
    }
    // Saves a picture when its images have loaded. The game's time stands still meanwhile. Some images never load.
    static void SavePicture(const std::string& name) {
        Frames(2);
        auto missing = [] {
            auto images = World::FindAll<common_ui::CancellableImageBase>(false);
            return std::ranges::count_if(images, [](const auto& image) { return !image->IsImageLoaded(); });
        };
        constexpr double Patience = 2;
        double end = Clock::RealTime() + Patience;
        // The limit is taken from real time because these frames have a step of 0. When the time
        // is up, the picture is saved even if images are missing.
        for (int64_t before = missing(); before > 0 && Clock::RealTime() < end; FrameLoop::RunFrame(0)) {
            if (std::exchange(before, missing()) != before) end = Clock::RealTime() + Patience;
        }
        Screen::SavePicture(testing::TempDir() + "view_" + name + ".png");
    }

    struct LoadedTables : common_data::TrainingTables {
        // GoogleTest leaves TestBody abstract, so an empty one is needed to hold this fixture as a
        // plain member.
        void TestBody() override {}
    };
    std::optional<LoadedTables> tables;
    Ref<SceneObject> canvas;
    List<Ref<SceneObject>> views;
};

}  // namespace engine_core
