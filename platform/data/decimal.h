#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

#include "platform/optional.h"

namespace platform {

// A number with up to 28 decimals that is calculated in the decimal system, so that 0.1 + 0.2 is exactly 0.3. Use it
// for percentages and prices. Results with more decimals are rounded half to even. Dividing by zero is an invalid
// operation.
class Decimal {
public:
    constexpr Decimal() = default;
    constexpr Decimal(int64_t value) : units(value) {}
    constexpr Decimal(int32_t value) : units(value) {}
    // Takes the 15 digits of a double that are reliable.
    explicit Decimal(double value);
    static Optional<Decimal> Parse(std::string_view text);

    friend Decimal operator+(const Decimal& a, const Decimal& b);
    friend Decimal operator-(const Decimal& a, const Decimal& b) { return a + -b; }
    friend Decimal operator*(const Decimal& a, const Decimal& b);
    friend Decimal operator/(const Decimal& a, const Decimal& b);
    Decimal operator-() const;

    std::strong_ordering operator<=>(const Decimal& other) const;
    bool operator==(const Decimal& other) const { return (*this <=> other) == 0; }

    Decimal RoundHalfToEven(int32_t decimals = 0) const;
    Decimal RoundHalfAwayFromZero(int32_t decimals = 0) const;
    // Cuts off the fraction. Raises an OverflowError if the rest doesn't fit.
    int64_t ToInt64() const;
    double ToDouble() const;
    // Writes the number in its shortest form: "12.5", never "12.50".
    std::string ToDigits() const;

private:
    struct Access;

    __int128 units = 0;  // the number times ten to the power of `scale`
    int32_t scale = 0;
};

}  // namespace platform
