#pragma once

#include <charconv>
#include <cmath>
#include <cstdint>
#include <limits>
#include <string_view>
#include <type_traits>

#include "platform/optional.h"

namespace platform {

// Reads a text as an integer in decimal digits. Spaces around it and a sign are allowed. No value if it is anything
// else or doesn't fit.
template <class Integer = int64_t>
    requires std::is_integral_v<Integer>
Optional<Integer> ParseInteger(std::string_view text) {
    constexpr std::string_view blanks = " \t\n\v\f\r";
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    text = text.substr(0, text.find_last_not_of(blanks) + 1);
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    Integer value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return value;
}

// Reads a text as a number with "." as the decimal point. Spaces around it, a sign and an exponent are allowed.
Optional<double> ParseDouble(std::string_view text);

// Converts a number to an integer: it cuts off the fraction, and limits the result to the integer's range. Not-a-number
// gives 0.
template <class Integer>
constexpr Integer ToInteger(double value) {
    if (value != value) return 0;
    constexpr auto lowest = static_cast<double>(std::numeric_limits<Integer>::min());
    // The largest 64-bit integer can't be stored exactly in a double, but the next number, a power of two, can.
    constexpr double end = static_cast<double>(std::numeric_limits<Integer>::max() / 2 + 1) * 2;
    if (value <= lowest) return std::numeric_limits<Integer>::min();
    if (value >= end) return std::numeric_limits<Integer>::max();
    return static_cast<Integer>(value);
}
constexpr int32_t ToInt32(double value) {
    return ToInteger<int32_t>(value);
}
constexpr int64_t ToInt64(double value) {
    return ToInteger<int64_t>(value);
}

// Rounding functions, named by their rules. `decimals` is the number of digits that remain after the point, from 0 to
// 15.
double RoundHalfToEven(double value, int32_t decimals = 0);
double RoundHalfAwayFromZero(double value, int32_t decimals = 0);
inline double RoundUp(double value) {
    return std::ceil(value);
}
inline double RoundDown(double value) {
    return std::floor(value);
}
inline double RoundTowardZero(double value) {
    return std::trunc(value);
}

// Whether two floats are the same but for calculation errors: they differ by less than a millionth of the larger
// amount, or by less than 8 times the smallest positive float.
bool NearlyEqual(float a, float b);

// Random numbers for everyday use, but not for simulations with a seed or for secrets. Each thread has its own series.
namespace Random {

// A number from `low` up to, but not including, `high`; `low` if both are equal.
int32_t Range(int32_t low, int32_t high);
// A number from `low` to `high`, including both.
float Range(float low, float high);
// A number from 0 to 1, including both.
float Value();

// Begins all threads' series anew with this seed. Each test begins like this.
void Seed(uint32_t seed);
// How often `Seed` has been called. If this changes, other generators have to begin anew, too.
int32_t SeedCount();
// A seed for such a generator.
uint32_t NewSeed();

}  // namespace Random
}  // namespace platform
