#pragma once

#include "platform/assets/assets.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "tests/engine_core/game_screen_test.h"
#include "tests/sandbox/training_tables.h"

namespace engine_core {

// Views of `Controls` on an empty screen, with the game's own tables.
class ShownViews : public GameScreenTest {
protected:
    void SetUp() override {
        Screen::Open({.title = "Views", .width = 540, .height = 960});
        GameScreenTest::SetUp();
        tables.emplace();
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
        auto load = [](std::string address) static -> Task<Ref<SceneObject>> {
            auto handle = Assets::Load<SceneObject>(address);
            co_await handle.Wait();
            co_return handle.Result();
        };
        Ref<SceneObject> view = views.Add(Run(load(address)));
        return Copy(view.get(), canvas.get())->template Get<T>();
    }
    static void SavePicture(const std::string& name) {
        Frames(2);
        Screen::SavePicture(testing::TempDir() + "view_" + name + ".png");
    }

    struct LoadedTables : common_data::TrainingTables {
        void TestBody() override {}
    };
    std::optional<LoadedTables> tables;
    Ref<SceneObject> canvas;
    List<Ref<SceneObject>> views;
};

}  // namespace engine_core
