/*
 * The tests pin down the arithmetic of an integer type without a fixed width when it meets
 * fractions: where results are cut off, how they are rounded and which input is refused. The last
 * test compares the method for small numbers with the one for large numbers, using random values
 * shifted by a huge amount.
 */
#include "engine_core/utilities/big_value.h"

#include <gmock/gmock.h>

#include <random>

namespace engine_core::utilities {
namespace {

TEST(BigValue, FractionsAreScaledAndTruncatedInTheirOwnPrecision) {
    // Results are cut towards zero: 10.5 becomes 10, and -10.5 becomes -10.
    EXPECT_EQ(BigValue(7) * 1.5, 10);
    EXPECT_EQ(BigValue(-7) * 1.5, -10);
    EXPECT_EQ(BigValue(5) + -0.5, 4);
    EXPECT_EQ(BigValue(0) + -0.5, 0);
    // As a double, the product stays just below 5700 and is cut to 5699. In float precision it
    // rounds to exactly 5700 first.
    EXPECT_EQ(BigValue(10000) * 0.57, 5699);
    EXPECT_EQ(BigValue(10000) * 0.57f, 5700);
    EXPECT_EQ(BigValue(10000) - 0.5f, 9999);
    EXPECT_EQ(BigValue(10) / 0.3f, 33);
    EXPECT_EQ(BigValue(-7) / 2, -3);
    EXPECT_EQ(BigValue(-7) % 2, -1);
    EXPECT_EQ(10 - BigValue(3), 7);
    EXPECT_EQ(BigValue::CalculationCeiling(7, 1.5), 11);
    EXPECT_EQ(BigValue::CalculationCeiling(-7, 1.5), -10);
    EXPECT_EQ(BigValue::CalculationRound(3, 0.5f), 1);
    // Ratios keep four decimal places, and a negative one becomes 0.
    EXPECT_EQ(BigValue::RatioCalculation(1, 3), 0.3333);
    EXPECT_EQ(BigValue::RatioCalculation(-1, 3), 0);
    EXPECT_EQ(BigValue::RatioCalculation(BigValue::Pow(10, 40), 7), 922337203685477);
    // The bounds are reversed here, and the lower one wins.
    EXPECT_EQ(BigValue::Clamp(5, 10, 1), 10);
    // Halves go to the even neighbour.
    EXPECT_EQ(BigValue::Round(2.5), 2);
    EXPECT_EQ(BigValue::Round(3.5), 4);
    EXPECT_EQ(BigValue(12345).Log10(), 4);
    EXPECT_EQ(BigValue::Pow(10, 30).Log10(), 30);
    // Comparisons cut fractions to four places: 2.99995 counts as 2.9999, and 0.00005 as 0.
    EXPECT_TRUE(BigValue(3) > 2.99995);
    EXPECT_FALSE(BigValue(0) < 0.00005);
}

TEST(BigValue, TextAndErrors) {
    EXPECT_EQ(BigValue(""), 0);
    EXPECT_EQ(BigValue(" -0012 "), -12);
    EXPECT_EQ(BigValue("123456789012345678901234567890").ToString(), "123456789012345678901234567890");
    BigValue parsed = 5;
    // A failed TryParse overwrites the old value with 0.
    EXPECT_FALSE(BigValue::TryParse("1.5", parsed));
    EXPECT_EQ(parsed, 0);
    EXPECT_THROW(BigValue("1.5"), FormatError);
    EXPECT_THROW(BigValue(std::nan("")), OverflowError);
    EXPECT_THROW(BigValue(1) * std::numeric_limits<float>::infinity(), OverflowError);
    EXPECT_THROW(BigValue(0).Log10(), OverflowError);
    EXPECT_THROW(BigValue(1) / 0, InvalidOperationError);
    // Cut to four places, this divisor is 0.
    EXPECT_THROW(BigValue(1) / 0.00001f, InvalidOperationError);
    EXPECT_THROW(BigValue::RatioCalculation(1, 0), InvalidOperationError);
    EXPECT_THROW(BigValue::Pow(2, -1), ArgumentOutOfRangeError);
    EXPECT_THROW(5 - BigValue(5'000'000'000), OverflowError);
}

// Small numbers use a faster method, which must give the same results. Adding and subtracting a huge number forces the
// other one.
TEST(BigValue, NarrowAndWideValuesGiveTheSameResults) {
    const BigValue huge = BigValue::Pow(10, 30);
    std::mt19937_64 random(7);
    // The random shift spreads the numbers over small and large magnitudes, as plain 64-bit draws
    // would hardly ever be small.
    auto draw = [&] { return static_cast<int64_t>(random()) >> (random() % 64); };
    for (int i = 0; i < 20000; ++i) {
        BigValue a = draw();
        BigValue b = draw();
        if (b == 0) b = 1;
        double rate = static_cast<double>(draw() % 1'000'000) / 7777.0;

        EXPECT_EQ(a + b, (a + huge + b) - huge);
        EXPECT_EQ(a - b, (a + huge - b) - huge);
        EXPECT_EQ(a * b, ((a + huge) * b) - huge * b);
        // This holds because the remainder takes the sign of the dividend: -7 gives -3 and -1, and
        // -3 * 2 - 1 is -7.
        EXPECT_EQ(a / b * b + a % b, a);
        EXPECT_EQ(a <=> b, a + huge <=> b + huge);
        EXPECT_EQ(BigValue(a.ToString()), a);

        // huge * 10000 is a multiple of 10000, so it doesn't change the fraction and its rounding.
        BigValue scaled(rate * 10000.0);
        // Below zero the two sides would be cut in different directions: -0.5 becomes 0, but huge
        // - 0.5 becomes huge - 1.
        if (a >= 0 && scaled >= 0) {
            EXPECT_EQ(a * rate, (a + huge) * rate - huge * scaled / 10000);
            EXPECT_EQ(BigValue::CalculationCeiling(a, rate),
                      BigValue::CalculationCeiling(a + huge, rate) - huge * scaled / 10000);
            EXPECT_EQ(a + rate, (a + huge + rate) - huge);
        }
    }
}

}  // namespace
}  // namespace engine_core::utilities
