#include "benchmarks/figure.h"
#include "platform/loop/frame_loop.h"

namespace {

using namespace platform;

// A frame while ten thousand tasks wait.
void IdleFrame(benchmark::State& state) {
    bool isReady = false;
    for (int i = 0; i < 10'000; i++) Detach(WaitUntil([&isReady] { return isReady; }));
    for (auto _ : state) FrameLoop::RunFrame(1.0 / 60);
    isReady = true;
    FrameLoop::RunFrame(1.0 / 60);
}

[[gnu::noinline]] Task<int64_t> Add(int64_t a, int64_t b) {
    co_return a + b;
}

void FinishAtOnce(benchmark::State& state) {
    int64_t sum = 0;
    for (auto _ : state) {
        sum = Add(sum, 1).Result();
        benchmark::DoNotOptimize(sum);
    }
}

// The captured array is too large for the function object itself, so it needs memory of its own.
void CallFunction(benchmark::State& state) {
    int64_t sum = 0;
    for (auto _ : state) {
        std::array<int64_t, 4> numbers{sum, 1, 0, 0};
        std::function<int64_t()> add = [numbers] { return numbers[0] + numbers[1]; };
        benchmark::DoNotOptimize(add);
        sum = add();
        benchmark::DoNotOptimize(sum);
    }
}

const benchmarks::Milliseconds idleFrame("tasks/10000_waits", 1, IdleFrame);
const benchmarks::Times finishAtOnce("tasks/finish_at_once", 3, FinishAtOnce, CallFunction);

}  // namespace
