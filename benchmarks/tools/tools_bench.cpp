#include <malloc.h>

#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "tools/debug/debug_menu.h"
#include "tools/qa_agent/queries.h"

namespace benchmarks {
namespace {

using tools::debug::DebugMenu;

Veteran& AtHome() {
    static auto* veteran = new Veteran();
    return *veteran;
}

// What the menu adds to a frame, with the list of all characters open.
void MenuFrame(benchmark::State& state) {
    AtHome();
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
    AtHome();
    for (auto _ : state) benchmark::DoNotOptimize(tools::qa_agent::FindInteractableObjects());
}

// In megabytes.
double MenuMemory() {
    AtHome();
    auto inUse = [] {
        struct mallinfo2 info = mallinfo2();
        return static_cast<double>(info.uordblks + info.hblkhd) / 1024 / 1024;
    };
    double before = inUse();
    DebugMenu::SetOpen(true);
    for (int i = 0; i < 3; ++i) Veteran::PlayFrame();
    double after = inUse();
    DebugMenu::SetOpen(false);
    return after - before;
}

const Factor menuMemory("tools/menu_megabytes", 40, MenuMemory);
const Reported menuFrame("tools/menu_frame", 2, MenuFrame);
const Milliseconds question("tools/all_that_can_be_reached", 20, Question);

}  // namespace
}  // namespace benchmarks
