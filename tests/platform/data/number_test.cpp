#include "platform/data/number.h"

#include <gmock/gmock.h>

#include "platform/data/big_integer.h"
#include "platform/data/decimal.h"

using namespace platform;

namespace {

TEST(Number, ParsesIntegersStrictly) {
    EXPECT_EQ(ParseInteger(" -9223372036854775808 "), std::numeric_limits<int64_t>::min());
    EXPECT_EQ(ParseInteger<int32_t>("+007"), 7);
    for (const char* text :
         {"", " ", "+", "-", "+-1", "--1", "1.0", "1e3", "1 2", "0x10", "9223372036854775808", "１"}) {
        EXPECT_FALSE(ParseInteger(text)) << text;
    }
    EXPECT_FALSE(ParseInteger<int32_t>("2147483648"));
    EXPECT_EQ(ParseDouble(" -1.5e3 "), -1500);
    EXPECT_EQ(ParseDouble("1e-400"), 0);
    for (const char* text : {"", "1,5", "1.5x", "1e400"}) EXPECT_FALSE(ParseDouble(text)) << text;
}

TEST(Number, ConversionsSaturate) {
    EXPECT_EQ(ToInt32(1e10), std::numeric_limits<int32_t>::max());
    EXPECT_EQ(ToInt32(-1e10), std::numeric_limits<int32_t>::min());
    EXPECT_EQ(ToInt32(-2.9), -2);
    EXPECT_EQ(ToInt32(std::nan("")), 0);
    EXPECT_EQ(ToInt64(0x1p63), std::numeric_limits<int64_t>::max());
    EXPECT_EQ(ToInt64(-0x1p63), std::numeric_limits<int64_t>::min());
    EXPECT_EQ(ToInteger<uint8_t>(-1), 0);
    EXPECT_EQ(ToInteger<uint8_t>(255.9), 255);
}

TEST(Number, RoundsByTheNamedRule) {
    struct Case {
        double value, toEven, awayFromZero, up, down, towardZero;
    };
    for (auto [value, toEven, awayFromZero, up, down, towardZero] :
         std::initializer_list<Case>{{2.5, 2, 3, 3, 2, 2},
                                     {-2.5, -2, -3, -2, -3, -2},
                                     {3.5, 4, 4, 4, 3, 3},
                                     {0.49999999999999994, 0, 0, 1, 0, 0}}) {
        EXPECT_EQ(RoundHalfToEven(value), toEven);
        EXPECT_EQ(RoundHalfAwayFromZero(value), awayFromZero);
        EXPECT_EQ(RoundUp(value), up);
        EXPECT_EQ(RoundDown(value), down);
        EXPECT_EQ(RoundTowardZero(value), towardZero);
    }
    EXPECT_EQ(RoundHalfAwayFromZero(0.125, 2), 0.13);
    EXPECT_EQ(RoundHalfToEven(0.125, 2), 0.12);
}

TEST(Number, NearlyEqual) {
    EXPECT_TRUE(NearlyEqual(1.0f, 10.0f / 10.0f));
    EXPECT_TRUE(NearlyEqual(1'000'000.0f, 1'000'000.5f));
    EXPECT_FALSE(NearlyEqual(1.0f, 1.00001f));
    EXPECT_TRUE(NearlyEqual(0.0f, 0.0f));
    EXPECT_FALSE(NearlyEqual(0.0f, 1e-30f));
}

TEST(Number, RandomKeepsItsBounds) {
    std::set<int32_t> seen;
    for (int32_t i = 0; i < 1000; i++) {
        seen.insert(Random::Range(-1, 2));
        float value = Random::Range(2.0f, 3.0f);
        EXPECT_TRUE(value >= 2 && value <= 3);
    }
    EXPECT_THAT(seen, testing::ElementsAre(-1, 0, 1));
    EXPECT_EQ(Random::Range(5, 5), 5);
}

TEST(BigInteger, CalculatesBeyond64Bits) {
    BigInteger large = BigInteger(std::numeric_limits<int64_t>::max()) * 10'000;
    EXPECT_EQ(large.ToDigits(), "92233720368547758070000");
    EXPECT_EQ((large / 10'000).ToInt64(), std::numeric_limits<int64_t>::max());
    EXPECT_THROW(large.ToInt64(), OverflowError);
    EXPECT_EQ(BigInteger::Parse(" -0099 "), BigInteger(-99));
    EXPECT_FALSE(BigInteger::Parse("1.5"));
    EXPECT_FALSE(BigInteger::Parse("-"));
    EXPECT_EQ(BigInteger(-7) / 2, BigInteger(-3));
    EXPECT_EQ(BigInteger(-7) % 2, BigInteger(-1));
    EXPECT_THROW(BigInteger(1) / 0, InvalidOperationError);
    EXPECT_EQ(BigInteger(2).Power(100).ToDouble(), 0x1p100);
    EXPECT_EQ(BigInteger(-1e20).ToDigits(), "-100000000000000000000");
    EXPECT_LT(-large, BigInteger(0));
    BigInteger moved = std::move(large);
    large = moved;
    EXPECT_EQ(large, moved);
}

TEST(Decimal, CalculatesAsOnPaper) {
    auto decimal = [](const char* text) { return *Decimal::Parse(text); };
    EXPECT_EQ(Decimal(0.1) + Decimal(0.2), decimal("0.3"));
    EXPECT_EQ((Decimal(1234) / 10'000 * 100).ToDigits(), "12.34");
    EXPECT_EQ((Decimal(1) / 3).ToDigits(), "0." + std::string(28, '3'));
    EXPECT_EQ((decimal("-79228162514264337593543950335") / 1).ToDigits(), "-79228162514264337593543950335");
    EXPECT_THROW(decimal("79228162514264337593543950335") + 1, OverflowError);
    EXPECT_THROW(Decimal(1) / 0, InvalidOperationError);
    EXPECT_EQ(decimal("-2.50").ToDigits(), "-2.5");
    EXPECT_EQ(decimal("-2.5").RoundHalfToEven(), -2);
    EXPECT_EQ(decimal("-2.5").RoundHalfAwayFromZero(), -3);
    EXPECT_EQ(decimal("0.005").RoundHalfAwayFromZero(2).ToDigits(), "0.01");
    EXPECT_EQ(decimal("-1.9").ToInt64(), -1);
    EXPECT_LT(decimal("1.19"), decimal("1.2"));
    for (const char* text : {"", ".", "1.2.3", "1e5", "79228162514264337593543950336"}) {
        EXPECT_FALSE(Decimal::Parse(text)) << text;
    }
}

}  // namespace
