#include "benchmarks/figure.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"
#include "platform/scenes/scenes.h"
#include "platform/ui/pointers.h"
#include "tests/support/controls.h"

namespace {

using namespace engine_core;
using common_ui::ModalType;

// The first scene, and a page with a button that asks a question.
class Game {
public:
    Game() {
        Device::SetScreen({1080, 1920});
        for (Task<> load = Scenes::Load("Scenes/LaunchScene.scene"); !load.IsDone();) Frame();
        ui = apps::UIManager::Instance();
        ui->CloseLaunchScreen();
        Ref<SceneObject> page = SceneObject::CreateRectangle("Page");
        page->Add<Canvas>();
        button = controls::AddButton(*page, "Ask");
        button->Rectangle().SetSize({400, 110});
        button->OnClick().Subscribe(*button, [this](Unit) { Ask(); });
    }
    ~Game() {
        ui = nullptr;
        button = nullptr;
        World::DestroyScene(true);
        Frame();
    }
    static void Frame() { FrameLoop::RunFrame(1.0 / 60); }

    void Ask() { Detach(common_ui::Confirm({.title = "Match", .content = "Do you want to play again?"}, {})); }
    bool IsAsking() const {
        Ref<ModalWindow> window = ui->modalManager->GetTopModalWindow();
        return window && window->Owner().IsActiveInHierarchy();
    }
    void Close() {
        ui->modalManager->RemoveAllModalWindow();
        while (ui->IsActiveTouchGuard()) Frame();
    }

    Ref<apps::UIManager> ui;
    Ref<Button> button;
};

// The number of frames from the end of the tap until the window is visible. Its template has already been loaded.
double FramesFromTapToWindow() {
    Game game;
    game.Ask();
    while (!game.IsAsking()) Game::Frame();
    game.Close();
    TestPointer finger;
    finger.Press(TestPointer::MiddleOf(game.button->Owner()));
    Game::Frame();
    finger.Release();
    int32_t frames = 0;
    for (; !game.IsAsking() && frames < 1000; ++frames) Game::Frame();
    return frames;
}

void OpenWindow(benchmark::State& state) {
    Game game;
    for (auto _ : state) {
        game.Ask();
        while (!game.IsAsking()) Game::Frame();
        game.Close();
    }
}

const benchmarks::Factor tapToWindow("windows/frames_from_tap", 2, FramesFromTapToWindow);
const benchmarks::Milliseconds openWindow("windows/open", 4, OpenWindow);

}  // namespace
