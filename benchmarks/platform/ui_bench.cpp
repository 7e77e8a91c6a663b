#include <chrono>
#include <thread>

#include "benchmarks/figure.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/layout_groups.h"
#include "platform/ui/pointers.h"
#include "tests/support/controls.h"

namespace {

using namespace platform;

// A typical screen with 500 graphics and 200 labels in lists, panels and buttons.
class FullScreen {
public:
    FullScreen() : root(SceneObject::CreateRectangle("Screen")) {
        root->Add<CanvasScaler>();
        root->Add<Canvas>();
        for (int32_t column = 0; column < 4; ++column) {
            Ref<ScrollView> list = controls::AddList(*root, 4);
            list->Rectangle().SetAnchors({static_cast<float>(column) / 4, 0}, {static_cast<float>(column + 1) / 4, 1});
            for (int32_t i = 0; i < 25; ++i) AddRow(list->content->Owner(), std::to_string(column * 25 + i));
        }
        for (int32_t i = 0; i < 3; ++i) FrameLoop::RunFrame(1.0 / 60);
        Draw();
    }
    ~FullScreen() {
        World::DestroyScene(true);
        FrameLoop::RunFrame(1.0 / 60);
    }

    // Draws the screen twice, as at the end of two frames. The graphics card is simulated.
    static void Draw() {
        Screen::Draw();
        Screen::Draw();
    }

    List<Ref<Label>> labels;

private:
    void AddRow(SceneObject& parent, const std::string& number) {
        Ref<Image> row = controls::AddPanel(parent, "Row", "row");
        row->Owner().Add<LayoutElement>()->preferredHeight = 72;
        for (int32_t i = 0; i < 3; ++i) controls::AddPanel(row->Owner(), "Icon", "icon")->Rectangle().SetSize({20, 20});
        labels.Add(controls::AddLabel(row->Owner(), "Player " + number));
        Ref<Button> button = controls::AddButton(row->Owner(), "Go " + number);
        button->Rectangle().SetSize({90, 40});
        labels.Add(button->GetInChildren<Label>());
    }

    Ref<SceneObject> root;
};

// There is no window, so this frame draws nothing.
void Idle(benchmark::State& state) {
    FullScreen screen;
    int64_t built = Graphic::MeshesBuilt();
    for (auto _ : state) FrameLoop::RunFrame(1.0 / 60);
    FullScreen::Draw();
    if (Graphic::MeshesBuilt() != built) state.SkipWithError("Something was built although nothing has changed");
}

void OneLabelChanges(benchmark::State& state) {
    FullScreen screen;
    int64_t number = 0;
    for (auto _ : state) {
        int64_t built = Graphic::MeshesBuilt();
        screen.labels[7]->SetText(std::to_string(++number % 100));
        FrameLoop::RunFrame(1.0 / 60);
        state.PauseTiming();
        Screen::Draw();
        state.ResumeTiming();
        if (Graphic::MeshesBuilt() != built + 1) return state.SkipWithError("More than the one label was built");
    }
}

// If nothing has changed, nothing may be sent to the graphics card. This saves the battery.
void DrawIdle(benchmark::State& state) {
    Screen::Open({.title = "Still", .width = 1080, .height = 1920});
    {
        FullScreen screen;
        Screen::GetWindow()->Present();
        // Without a real graphics card, other threads may still be painting the first frame.
        std::this_thread::sleep_for(std::chrono::milliseconds(200));
        for (auto _ : state) {
            Screen::Draw();
            Screen::GetWindow()->Present();
        }
    }
    Screen::Close();
}

// This happens in each frame while a finger touches the screen.
void FindHit(benchmark::State& state) {
    FullScreen screen;
    for (auto _ : state) benchmark::DoNotOptimize(Pointers::HitsAt({300, 900}));
}

// Lists show and hide their rows while they scroll, so this happens often.
void OneRowIsSwitched(benchmark::State& state) {
    FullScreen screen;
    SceneObject* row = screen.labels[7]->Owner().Parent();
    bool isOn = true;
    for (auto _ : state) {
        row->SetActive(isOn = !isOn);
        FrameLoop::RunFrame(1.0 / 60);
        benchmark::DoNotOptimize(Pointers::HitsAt({300, 900}));
    }
}

const benchmarks::Milliseconds idle("ui/idle_frame", 0.5, Idle);
const benchmarks::Milliseconds oneLabel("ui/one_label_changed", 0.5, OneLabelChanges);
const benchmarks::Milliseconds hit("ui/find_hit", 0.1, FindHit);
const benchmarks::Milliseconds row("ui/one_row_switched", 0.5, OneRowIsSwitched);
const benchmarks::Milliseconds draw("ui/draw_idle_screen", 1, DrawIdle);

}  // namespace
