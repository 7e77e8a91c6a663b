#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/utilities/big_value.h"

namespace engine_core::in_games {

using utilities::BigValue;

// The generator behind every chance of a battle: the same seed and the same draws give the same match on every
// machine. So the algorithm, each formula and the number of samples a draw costs are fixed, even where a draw could be
// saved.
class BattleRandom {
public:
    explicit BattleRandom(int32_t seed);

    // A generator for code that only shows a battle. It is unpredictable, and doesn't change the battle's own numbers.
    static BattleRandom& NonState();

    // A number from `min` up to but without `max`. Takes one sample, also if both are equal.
    int32_t GetRandomValue(int32_t min, int32_t max);
    // A number from `min` to `max`, which rounding can reach. Takes one sample.
    float GetRandomValue(float min, float max);
    // Eight samples. Half of the draws lie below `min`: the remainder keeps the sign of what was drawn.
    int64_t GetRandomValue(int64_t min, int64_t max);
    BigValue GetRandomValue(const BigValue& min, const BigValue& max);
    // A random key for sorting: any 32-bit integer but the largest. Takes two samples.
    int32_t GetRandomIntValue();

    // An index by weight; 0 if no weight is positive. With 64-bit and big weights half of the picks fall on the first
    // entry, on top of its share.
    template <class Weights>
    int32_t GetRandomIndex(const Weights& weights);

    bool LotteryResultByRate(float successRate) { return GetRandomValue(0.0f, 1.0f) <= successRate; }

    // A number from 0 up to but without 1.
    double NextDouble();

    // The number of samples so far. If two battles have the same number, they went the same way.
    int64_t SampleCount() const { return sampleCount; }

private:
    int32_t NextSample();
    int64_t NextInt64();

    std::array<int32_t, 56> table{};  // entry 0 is never used
    int32_t first = 0;
    int32_t second = 21;
    int64_t sampleCount = 0;
};

template <class Weights>
int32_t BattleRandom::GetRandomIndex(const Weights& weights) {
    using Weight = typename Weights::value_type;
    Weight total = 0;
    for (const Weight& weight : weights) total += weight;
    Weight rest = GetRandomValue(Weight(1), Weight(total + 1));
    int32_t index = 0;
    for (const Weight& weight : weights) {
        rest -= weight;
        if (rest < 1) return index;
        ++index;
    }
    return 0;
}

}  // namespace engine_core::in_games
