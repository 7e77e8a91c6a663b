#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "tests/support/made_up_training.h"

namespace {

using namespace engine_core;

// Each reply of a training becomes what its pages show: here with 64 pieces, five cards in the hand, and the marks of
// all cards that would make it better.
void ReadReply(benchmark::State& state) {
    benchmarks::Veteran game;
    const auto reply = made_up_training::AtExchange();
    for (auto _ : state) benchmark::DoNotOptimize(New<common_data::TrainingProgressData>(reply));
}

const benchmarks::Milliseconds progress("training/read_reply", 3, ReadReply);

}  // namespace
