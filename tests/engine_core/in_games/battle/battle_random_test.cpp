/*
 * Checks that the battle's random numbers are reproducible: a seed must give known samples, and a
 * draw must use up a known number of them. If either changed, later draws from the same seed would
 * differ. The last test records how weights of the big number type are shared out.
 */
#include "engine_core/in_games/battle/battle_random.h"

#include <gmock/gmock.h>

namespace engine_core::in_games {
namespace {

using testing::ElementsAreArray;

// The integers from which the random numbers between 0 and 1 are made.
std::vector<int64_t> Samples(int32_t seed, int32_t count) {
    BattleRandom random(seed);
    std::vector<int64_t> samples;
    // Multiplying by the same range gives the integer back, and rounding removes the small error
    // of the division.
    for (int32_t i = 0; i < count; ++i) samples.push_back(std::llround(random.NextDouble() * 2147483647.0));
    return samples;
}

// The expected values were calculated separately, with integers of unlimited size. They are the first five and the
// thousandth.
TEST(BattleRandom, SamplesAreThoseOfTheSeed) {
    struct Case {
        int32_t seed;
        std::vector<int64_t> first;
        int64_t thousandth;
    };
    // Seeds 1 and -1 give the same samples, so the sign does not matter. The smallest int32_t has
    // no positive counterpart, which makes it a case of its own.
    const Case cases[] = {
        {0, {1559595546, 1755192844, 1649316166, 1198642031, 442452829}, 1297201354},
        {1, {534011718, 237820880, 1002897798, 1657007234, 1412011072}, 88617824},
        {-1, {534011718, 237820880, 1002897798, 1657007234, 1412011072}, 88617824},
        {987654321, {1470860952, 734427685, 1911934402, 510627243, 2051406705}, 1232858781},
        {std::numeric_limits<int32_t>::min(), {1559595546, 1755192844, 1649316172, 1198642031, 442452829}, 1295831522},
    };
    for (const Case& each : cases) {
        std::vector<int64_t> samples = Samples(each.seed, 1000);
        // The last sample must be compared before resize drops it.
        EXPECT_EQ(samples.back(), each.thousandth) << each.seed;
        samples.resize(5);
        EXPECT_THAT(samples, ElementsAreArray(each.first)) << each.seed;
    }
}

TEST(BattleRandom, EveryDrawCostsItsSamples) {
    BattleRandom random(5);
    auto cost = [&](auto draw) {
        int64_t before = random.SampleCount();
        draw();
        return random.SampleCount() - before;
    };
    // A draw whose result is certain still costs its sample, as do an empty list and a rate of 1.
    // The samples used thus do not depend on the outcome.
    EXPECT_EQ(cost([&] { EXPECT_EQ(random.GetRandomValue(5, 5), 5); }), 1);
    EXPECT_EQ(cost([&] { random.GetRandomValue(0.9f, 1.1f); }), 1);
    EXPECT_EQ(cost([&] { random.GetRandomIntValue(); }), 2);
    EXPECT_EQ(cost([&] { random.GetRandomValue(int64_t{1}, int64_t{9}); }), 8);
    EXPECT_EQ(cost([&] { random.GetRandomValue(BigValue(1), BigValue(9)); }), 8);
    EXPECT_EQ(cost([&] { EXPECT_EQ(random.GetRandomIndex(List<int32_t>()), 0); }), 1);
    EXPECT_EQ(cost([&] { EXPECT_EQ(random.GetRandomIndex(List<int32_t>{0, 0, 5}), 2); }), 1);
    EXPECT_EQ(cost([&] { EXPECT_TRUE(random.LotteryResultByRate(1)); }), 1);
    EXPECT_THROW(random.GetRandomValue(2, 1), ArgumentError);
}

TEST(BattleRandom, BigWeightsFavourTheFirstEntry) {
    BattleRandom random(5);
    std::array<int32_t, 3> picks{};
    for (int32_t i = 0; i < 30000; ++i) ++picks[random.GetRandomIndex(List<BigValue>{1, 1, 1})];
    // Equal weights are not shared equally here: the first entry gets two thirds of 30000 draws
    // and the others a sixth each.
    EXPECT_NEAR(picks[0], 20000, 500);
    EXPECT_NEAR(picks[1], 5000, 300);
    EXPECT_NEAR(picks[2], 5000, 300);
}

}  // namespace
}  // namespace engine_core::in_games
