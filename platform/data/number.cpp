/*
 * Turns text into doubles, rounds and compares numbers, and draws random ones. Both rounding
 * functions go through `RoundAt` and differ in the function they pass to it. Random numbers come
 * from one generator per thread. `Seed` reaches the other threads through two shared atomics: a
 * thread compares the count when it next draws, and begins anew if it has changed.
 */
#include "platform/data/number.h"

#include <random>

namespace platform {
namespace {

std::atomic<uint32_t> commonSeed = 0;
std::atomic<int32_t> seedCount = 0;

std::mt19937& Generator() {
    thread_local std::mt19937 generator(std::random_device{}());
    thread_local int32_t seeds = 0;
    if (seeds != seedCount) {
        seeds = seedCount;
        generator.seed(commonSeed);
    }
    return generator;
}

// Rounds at a decimal place by moving the point. Very large numbers have no fraction, and stay as they are.
template <class Round>
double RoundAt(double value, int32_t decimals, Round round) {
    if (decimals < 0 || decimals > 15) throw ArgumentOutOfRangeError("decimals");
    if (std::abs(value) >= 1e16) return value;
    static constexpr std::array<double, 16> powers = {1e0, 1e1, 1e2,  1e3,  1e4,  1e5,  1e6,  1e7,
                                                      1e8, 1e9, 1e10, 1e11, 1e12, 1e13, 1e14, 1e15};
    double power = powers[decimals];
    return round(value * power) / power;
}

}  // namespace

Optional<double> ParseDouble(std::string_view text) {
    constexpr std::string_view blanks = " \t\n\v\f\r";
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    text = text.substr(0, text.find_last_not_of(blanks) + 1);
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    double value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // `from_chars` sets the end behind the number even if that is out of range, so trailing
    // characters are refused before the error is looked at.
    if (end != text.data() + text.size() || text.empty()) return {};
    // A number that is too small for a double becomes 0. One that is too large is no value.
    if (error == std::errc::result_out_of_range) {
        bool small = text.find("e-") != std::string_view::npos || text.find("E-") != std::string_view::npos ||
                     text.find_first_not_of("-0.") == std::string_view::npos;
        return small ? Optional<double>(0.0) : Optional<double>();
    }
    return error == std::errc() ? Optional<double>(value) : Optional<double>();
}

double RoundHalfToEven(double value, int32_t decimals) {
    // This follows the current rounding mode, by default to even: 0.25 at one decimal becomes 2.5,
    // then 2, then 0.2.
    return RoundAt(value, decimals, [](double shifted) { return std::nearbyint(shifted); });
}

double RoundHalfAwayFromZero(double value, int32_t decimals) {
    return RoundAt(value, decimals, [](double shifted) { return std::round(shifted); });
}

bool NearlyEqual(float a, float b) {
    float largest = std::max(std::abs(a), std::abs(b));
    // The comparison is strict, so two zeros need the second bound: their difference 0 isn't less
    // than 0.
    return std::abs(b - a) < std::max(0.000001f * largest, std::numeric_limits<float>::denorm_min() * 8);
}

int32_t Random::Range(int32_t low, int32_t high) {
    if (low == high) return low;
    if (low > high) std::swap(low, high);
    return std::uniform_int_distribution<int32_t>(low, high - 1)(Generator());
}

float Random::Range(float low, float high) {
    // The result could be slightly too large because of rounding.
    return std::clamp(low + (high - low) * Value(), std::min(low, high), std::max(low, high));
}

float Random::Value() {
    // A float holds the integers up to 2^24 exactly, so no step is lost in the conversion.
    constexpr int32_t steps = 1 << 24;
    return static_cast<float>(std::uniform_int_distribution<int32_t>(0, steps)(Generator())) / steps;
}

void Random::Seed(uint32_t seed) {
    // The seed has to be stored before the count changes. Otherwise a thread could see the new
    // count, begin with the old seed and not look again.
    commonSeed = seed;
    ++seedCount;
}

int32_t Random::SeedCount() {
    return seedCount;
}

uint32_t Random::NewSeed() {
    return Generator()();
}

}  // namespace platform
