#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/utilities/big_value.h"

namespace engine_core::in_games {

using utilities::BigValue;

// The random numbers of a battle. With the same seed and the same draws, a match takes the same course on every
// machine. So the algorithm, the formulas and the number of samples for each draw must never change, not even if a draw
// seems unnecessary.
class BattleRandom {
public:
    explicit BattleRandom(int32_t seed);

    // A generator for code that only shows a battle. It is unpredictable, and doesn't change the battle's own numbers.
    static BattleRandom& NonState();

    // A number from `min` to `max` - 1. Takes one sample, even if both are equal.
    int32_t GetRandomValue(int32_t min, int32_t max);
    // A number from `min` to `max`. Because of rounding, `max` itself is possible. Takes one sample.
    float GetRandomValue(float min, float max);
    // Takes eight samples. Half of the results are below `min`, because the remainder keeps the sign of the drawn
    // number.
    int64_t GetRandomValue(int64_t min, int64_t max);
    BigValue GetRandomValue(const BigValue& min, const BigValue& max);
    // A random key for sorting: any 32-bit integer but the largest. Takes two samples.
    int32_t GetRandomIntValue();

    // Draws an index by weights; 0 if no weight is positive. With 64-bit and big weights, half of the draws result in
    // the first entry, in addition to its share.
    template <class Weights>
    int32_t GetRandomIndex(const Weights& weights);

    bool LotteryResultByRate(float successRate) { return GetRandomValue(0.0f, 1.0f) <= successRate; }

    // A number from 0 to just below 1.
    double NextDouble();

    // The number of samples so far. If it is equal for two battles, they have taken the same course.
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
