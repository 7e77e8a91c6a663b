#pragma once

#include <compare>
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

#include "platform/optional.h"

namespace platform {

// A whole number of any size. Small ones need no memory of their own. Division rounds toward zero, and the remainder
// has the sign of the dividend. Dividing by zero is an invalid operation.
class BigInteger {
public:
    BigInteger();
    BigInteger(int64_t value);
    BigInteger(int32_t value) : BigInteger(int64_t{value}) {}
    // Cuts off the fraction. Infinity and not-a-number raise an OverflowError.
    explicit BigInteger(double value);
    BigInteger(const BigInteger& other);
    BigInteger(BigInteger&& other) noexcept;
    BigInteger& operator=(const BigInteger& other);
    BigInteger& operator=(BigInteger&& other) noexcept;
    ~BigInteger();

    // Reads decimal digits. Spaces around them and a sign are allowed.
    static Optional<BigInteger> Parse(std::string_view text);

    BigInteger& operator+=(const BigInteger& other);
    BigInteger& operator-=(const BigInteger& other);
    BigInteger& operator*=(const BigInteger& other);
    BigInteger& operator/=(const BigInteger& other);
    BigInteger& operator%=(const BigInteger& other);
    friend BigInteger operator+(BigInteger a, const BigInteger& b) { return std::move(a += b); }
    friend BigInteger operator-(BigInteger a, const BigInteger& b) { return std::move(a -= b); }
    friend BigInteger operator*(BigInteger a, const BigInteger& b) { return std::move(a *= b); }
    friend BigInteger operator/(BigInteger a, const BigInteger& b) { return std::move(a /= b); }
    friend BigInteger operator%(BigInteger a, const BigInteger& b) { return std::move(a %= b); }
    BigInteger operator-() const;
    BigInteger Power(int32_t exponent) const;

    std::strong_ordering operator<=>(const BigInteger& other) const;
    bool operator==(const BigInteger& other) const { return (*this <=> other) == 0; }
    // The sign as -1, 0 or 1.
    int32_t Sign() const;

    bool FitsInt64() const;
    int64_t ToInt64() const;  // raises an OverflowError if it doesn't fit
    double ToDouble() const;
    std::string ToDigits() const;

private:
    struct Access;
    alignas(16) std::byte storage[32];
};

}  // namespace platform
