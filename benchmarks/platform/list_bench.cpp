#include "benchmarks/figure.h"

#include <numeric>
#include <random>

namespace {

constexpr int32_t Count = 1000;

// Reads the entries in random order, so that the compiler can't check the whole range at once.
template <class Items>
void ReadShuffled(benchmark::State& state, const Items& items) {
    std::vector<int32_t> order(Count);
    std::iota(order.begin(), order.end(), 0);
    std::shuffle(order.begin(), order.end(), std::minstd_rand(1));
    for (auto _ : state) {
        int64_t sum = 0;
        for (const int32_t i : order) {
            sum += items[i];
        }
        benchmark::DoNotOptimize(sum);
    }
}

void CheckedList(benchmark::State& state) {
    ReadShuffled(state, platform::List<int64_t>(Count, 1));
}

void PlainArray(benchmark::State& state) {
    ReadShuffled(state, std::make_unique<int64_t[]>(Count));
}

const benchmarks::Times checkedAccess("list/checked_access", 2, CheckedList, PlainArray);

}  // namespace
