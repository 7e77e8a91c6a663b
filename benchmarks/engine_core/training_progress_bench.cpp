#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "tests/support/made_up_training.h"

namespace {

using namespace engine_core;

// Converts a training's reply to the data for its pages. There are 64 places, five cards in the hand, and marks on all
// cards that would improve the hand.
void ReadReply(benchmark::State& state) {
    benchmarks::Veteran game;
    const auto reply = made_up_training::AtExchange();
    for (auto _ : state) benchmark::DoNotOptimize(New<common_data::TrainingProgressData>(reply));
}

const benchmarks::Milliseconds progress("training/read_reply", 3, ReadReply);

}  // namespace
