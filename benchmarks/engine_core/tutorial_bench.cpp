#include "benchmarks/figure.h"
#include "engine_core/networking/recorded_replies.h"
#include "platform/device/files.h"

namespace {

using engine_core::networking::RecordedReplies;

// The longest recording. A worker thread reads it while the previous scene ends.
void TakeOver(benchmark::State& state) {
    const std::string text = platform::Files::ReadText("content/assets/Settings/Tutorials/600.replies.asset");
    for (auto _ : state) benchmark::DoNotOptimize(RecordedReplies::For(text, 7, "Ann"));
}
const benchmarks::Milliseconds takeOver("tutorial/replies_of_a_step", 100, TakeOver);

}  // namespace
