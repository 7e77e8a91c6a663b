#include <fmt/format.h>
#include <malloc.h>

#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "platform/render/render_device.h"
#include "tools/debug/debug_menu.h"
#include "tools/qa_agent/fingers.h"
#include "tools/qa_agent/queries.h"

namespace benchmarks {
namespace {

using tools::debug::DebugMenu;

// The memory that is needed when F1 is pressed for the first time, in megabytes.
double firstOpening = -1;

double MegabytesInUse() {
    struct mallinfo2 info = mallinfo2();
    auto pictures = static_cast<size_t>(RenderDevice::Current().Counts().textureBytes);
    return static_cast<double>(info.uordblks + info.hblkhd + pictures) / 1024 / 1024;
}

void BeAtHome() {
    static const auto* veteran = new Veteran();
    if (!veteran || firstOpening >= 0) return;
    double before = MegabytesInUse();
    DebugMenu::SetOpen(true);
    for (int i = 0; i < 3; ++i) Veteran::PlayFrame();
    firstOpening = MegabytesInUse() - before;
    DebugMenu::SetOpen(false);
}

// The additional time of a frame while the menu shows the list of all characters.
void MenuFrame(benchmark::State& state) {
    BeAtHome();
    auto secondsOfFrames = [] {
        double start = Clock::RealTime();
        for (int i = 0; i < 20; ++i) Veteran::PlayFrame();
        return (Clock::RealTime() - start) / 20;
    };
    for (auto _ : state) {
        DebugMenu::SetOpen(false);
        double without = secondsOfFrames();
        DebugMenu::Open("Characters");
        Veteran::PlayFrame();
        state.SetIterationTime(std::max(secondsOfFrames() - without, 0.0));
    }
    DebugMenu::Close("Characters");
    DebugMenu::SetOpen(false);
}

void Question(benchmark::State& state) {
    BeAtHome();
    for (auto _ : state) benchmark::DoNotOptimize(tools::qa_agent::FindInteractableObjects());
}

double MenuMemory() {
    BeAtHome();
    return firstOpening;
}

// Plays a recorded flick of 200 ms at 30 frames a second, and returns how many frames too late it ends.
double LateFrames() {
    using namespace tools::qa_agent;
    constexpr double Frame = 1.0 / 30, Length = 0.2;
    InputTouchRecordSequence flick = {.Actions = {InputTouchRecordAction{.Action = PointerDown}}};
    for (int i = 1; i <= 10; ++i) {
        flick.Actions.Add(InputTouchRecordAction{.Action = i < 10 ? PointerMove : PointerUp,
                                                 .Delay = 200'000,
                                                 .Position = {0, 0.05f * static_cast<float>(i)}});
    }
    auto playFrame = [=] {
        std::this_thread::sleep_for(std::chrono::duration<double>(Frame));
        FrameLoop::RunFrame(Frame);
    };
    double start = Clock::RealTime();
    New<Fingers>()->Play({.Sequences = {flick}});
    while (Fingers::LastTouch().time < start + Length / 2) {
        if (Clock::RealTime() > start + 5) {
            fmt::print(stderr, "tools/flick_late_frames: the last touch of the flick hasn't come\n");
            return std::numeric_limits<double>::infinity();
        }
        playFrame();
    }
    double late = (Fingers::LastTouch().time - start - Length) / Frame;
    // Two frames after its last touch, a gesture lifts all fingers, also that of the next flick.
    for (int i = 0; i < 3; ++i) playFrame();
    return late;
}

const Factor menuMemory("tools/menu_megabytes", 40, MenuMemory);
const Factor lateFrames("tools/flick_late_frames", 2, LateFrames);
const Reported menuFrame("tools/menu_frame", 2, MenuFrame);
const Milliseconds question("tools/all_that_can_be_reached", 20, Question);

}  // namespace
}  // namespace benchmarks
