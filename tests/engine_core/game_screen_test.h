#pragma once

#include <gmock/gmock.h>

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "framework/scene/orn_scene_manager.h"
#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"
#include "platform/scenes/scenes.h"
#include "platform/ui/label.h"
#include "platform/ui/pointers.h"

namespace engine_core {

// The first scene with the game's own content, on a simulated phone. Touches and frames are real.
class GameScreenTest : public testing::Test {
protected:
    void SetUp() override {
        Device::SetScreen({1080, 1920});
        Run(Scenes::Load("Scenes/LaunchScene.scene"));
        ui = apps::UIManager::Instance();
        ui->CloseLaunchScreen();
    }
    void TearDown() override {
        Pointers::ReleaseAll();
        ui = nullptr;
        // If a scene is still loading, it would replace that of the next test.
        for (double end = Clock::RealTime() + 10; Clock::RealTime() < end && OrnSceneManager<>::IsAnyLoadingScene();) {
            Frames(1);
        }
        World::DestroyScene(true);
        Frames(2);
    }

    static void Frames(int32_t count) {
        for (int32_t i = 0; i < count; ++i) FrameLoop::RunFrame(1.0 / 60);
    }
    // Runs frames until the condition is true. This can take up to two minutes, because other threads read files, and
    // the machine may be busy.
    template <class Condition>
    static void Until(Condition condition) {
        for (double end = Clock::RealTime() + 120; !condition(); Frames(1)) {
            if (Clock::RealTime() > end) throw InvalidOperationError("It takes too long");
        }
    }
    template <class T>
    static T Run(Task<T> task) {
        Until([&] { return task.IsDone(); });
        return task.Result();
    }
    // Waits for the button with this text in one of the manager's windows, and returns it.
    static const SceneObject& ButtonOf(const common_ui::ModalManagerBase& manager, const std::string& text) {
        Ref<common_ui::CommonButton> found;
        Until([&] {
            for (const auto& button : manager.Owner().GetAllInChildren<common_ui::CommonButton>()) {
                Ref<Label> label = button->GetInChildren<Label>();
                if (label && label->Text() == text) found = button;
            }
            return bool(found);
        });
        return found->Owner();
    }
    static void Tap(const SceneObject& object) { Run(TestPointer::Tap(TestPointer::MiddleOf(object))); }

    Ref<apps::UIManager> ui;
};

}  // namespace engine_core
