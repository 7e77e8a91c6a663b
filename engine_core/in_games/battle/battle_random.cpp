/*
 * Generates reproducible numbers with a subtractive generator. The constructor spreads the seed
 * over a table of 55 entries; `NextSample` then subtracts two entries that lie 21 places apart and
 * writes the difference back. The public draws are formulas on top of these samples, so an
 * additional or omitted draw shifts all later results.
 */
#include "engine_core/in_games/battle/battle_random.h"

#include "platform/data/number.h"

namespace engine_core::in_games {

namespace {

constexpr int32_t Modulus = 2147483647;
constexpr int32_t SeedConstant = 161803398;

// The seeding rounds overflow for most seeds and rely on 32-bit wrapping.
int32_t WrappingDifference(int32_t a, int32_t b) {
    // Unsigned subtraction wraps by definition, while signed overflow would be undefined.
    return static_cast<int32_t>(static_cast<uint32_t>(a) - static_cast<uint32_t>(b));
}

}  // namespace

BattleRandom::BattleRandom(int32_t seed) {
    // The smallest integer has no positive counterpart in 32 bits, so it gets a substitute. A seed
    // and its negative give the same numbers.
    int32_t size = seed == std::numeric_limits<int32_t>::min() ? Modulus : std::abs(seed);
    int32_t previous = SeedConstant - size;
    table[55] = previous;
    int32_t next = 1;
    for (int32_t i = 1; i <= 54; ++i) {
        // Since 21 and 55 have no common factor, this reaches each entry from 1 to 54 exactly
        // once: 21, 42, 8 and so on.
        int32_t& entry = table[21 * i % 55];
        entry = next;
        next = WrappingDifference(previous, next);
        if (next < 0) next += Modulus;
        previous = entry;
    }
    for (int32_t round = 0; round < 4; ++round) {
        for (int32_t i = 1; i <= 55; ++i) {
            int32_t& entry = table[i];
            // The partner lies 31 places ahead and wraps around: entry 1 uses 32, entry 25 uses 1.
            entry = WrappingDifference(entry, table[1 + (i + 30) % 55]);
            if (entry < 0) entry += Modulus;
        }
    }
}

BattleRandom& BattleRandom::NonState() {
    // Each thread creates its own generator on its first call.
    thread_local BattleRandom random(static_cast<int32_t>(Random::NewSeed()));
    thread_local int32_t seeds = Random::SeedCount();
    if (std::exchange(seeds, Random::SeedCount()) != seeds) {
        random = BattleRandom(static_cast<int32_t>(Random::NewSeed()));
    }
    return random;
}

int32_t BattleRandom::NextSample() {
    if (++first == 56) first = 1;
    if (++second == 56) second = 1;
    int32_t& entry = table[first];
    int32_t sample = WrappingDifference(entry, table[second]);
    // A sample equal to `Modulus` would make `NextDouble` return 1, which has to stay out of
    // reach.
    if (sample == Modulus) --sample;
    if (sample < 0) sample += Modulus;
    ++sampleCount;
    return entry = sample;
}

double BattleRandom::NextDouble() {
    return NextSample() * (1.0 / Modulus);
}

int64_t BattleRandom::NextInt64() {
    uint64_t bits = 0;
    // Takes the lowest byte of eight samples, the first one becoming the lowest byte of the
    // result.
    for (int shift = 0; shift < 64; shift += 8) bits |= static_cast<uint64_t>(NextSample() & 0xff) << shift;
    return static_cast<int64_t>(bits);
}

int32_t BattleRandom::GetRandomValue(int32_t min, int32_t max) {
    if (min > max) throw ArgumentOutOfRangeError("min", "The lower bound of a draw lies above the upper one");
    // Needs 64 bits, because the distance between two 32-bit bounds can reach 4294967295.
    int64_t range = static_cast<int64_t>(max) - min;
    if (range <= Modulus) return static_cast<int32_t>(NextDouble() * static_cast<double>(range)) + min;

    // One sample is too coarse for this range: a second one gives the sign.
    int32_t sample = NextSample();
    if (NextSample() % 2 == 0) sample = -sample;
    // Moves the signed sample to 0 to 4294967292, so the share lies from 0 to just below 1.
    double share = (sample + 2147483646.0) / 4294967293.0;
    return static_cast<int32_t>(static_cast<int64_t>(share * static_cast<double>(range)) + min);
}

float BattleRandom::GetRandomValue(float min, float max) {
    return static_cast<float>(NextDouble() * static_cast<double>(max - min)) + min;
}

int64_t BattleRandom::GetRandomValue(int64_t min, int64_t max) {
    // Unlike the 32-bit draw, equal bounds are refused, as they would mean a division by zero.
    if (min >= max) throw ArgumentOutOfRangeError("max", "A draw needs a range");
    // With the bounds 1 and 11, a drawn 13 gives 4, and a drawn -13 gives -2.
    return min + NextInt64() % (max - min);
}

BigValue BattleRandom::GetRandomValue(const BigValue& min, const BigValue& max) {
    return min + BigValue(NextInt64()) % (max - min);
}

int32_t BattleRandom::GetRandomIntValue() {
    // This range exceeds `Modulus`, so the draw takes the branch with two samples.
    return GetRandomValue(std::numeric_limits<int32_t>::min(), std::numeric_limits<int32_t>::max());
}

}  // namespace engine_core::in_games
