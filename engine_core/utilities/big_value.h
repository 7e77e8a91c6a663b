#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/big_integer.h"

namespace engine_core::utilities {

// An integer of any size. Operations with fractions follow a fixed rule: the fraction is multiplied by 10000 and
// truncated, the calculation uses integers, and the result is divided by 10000 and rounded toward zero. These rules
// must not change, because recorded battles depend on them.
//
// Nearly all values fit into 64 bits, and for these the operations are fast. Others use wide integers.
class BigValue {
public:
    static constexpr int64_t DefaultRateValue = 10000;
    static constexpr int64_t MaxRate = std::numeric_limits<int64_t>::max() / DefaultRateValue;

    constexpr BigValue() = default;
    template <std::integral Integer>
        requires(std::is_signed_v<Integer> || sizeof(Integer) < sizeof(int64_t))
    constexpr BigValue(Integer value) : value(value) {}
    explicit BigValue(const BigInteger& value);
    // Truncates the value toward zero, without the factor.
    explicit BigValue(double value);
    // Reads a decimal integer. An empty text is 0.
    explicit BigValue(std::string_view text);

    constexpr BigValue(const BigValue& other) : value(other.value) {
        if (other.wide) [[unlikely]]
            CopyWide(other);
    }
    constexpr BigValue(BigValue&& other) noexcept : value(other.value), wide(std::exchange(other.wide, nullptr)) {}
    constexpr BigValue& operator=(const BigValue& other) {
        if (wide || other.wide) [[unlikely]] {
            if (this != &other) *this = BigValue(other);
        } else {
            value = other.value;
        }
        return *this;
    }
    constexpr BigValue& operator=(BigValue&& other) noexcept {
        value = other.value;
        std::swap(wide, other.wide);
        return *this;
    }
    constexpr ~BigValue() {
        if (wide) [[unlikely]]
            FreeWide();
    }

    static constexpr BigValue Zero() { return {}; }
    static constexpr BigValue RateValue() { return DefaultRateValue; }
    static bool TryParse(std::string_view text, BigValue& result);

    friend BigValue operator+(const BigValue& a, const BigValue& b) {
        int64_t sum;
        if (!IsNarrow(a, b) || __builtin_add_overflow(a.value, b.value, &sum)) [[unlikely]]
            return AddWide(a, b);
        return sum;
    }
    friend BigValue operator-(const BigValue& a, const BigValue& b) {
        int64_t difference;
        if (!IsNarrow(a, b) || __builtin_sub_overflow(a.value, b.value, &difference)) [[unlikely]] {
            return SubtractWide(a, b);
        }
        return difference;
    }
    friend BigValue operator*(const BigValue& a, const BigValue& b) {
        int64_t product;
        if (!IsNarrow(a, b) || __builtin_mul_overflow(a.value, b.value, &product)) [[unlikely]] {
            return MultiplyWide(a, b);
        }
        return product;
    }
    // Division truncates toward zero; the remainder has the sign of the dividend.
    friend BigValue operator/(const BigValue& a, const BigValue& b) {
        if (!IsNarrow(a, b) || b.value <= 0) [[unlikely]]
            return DivideWide(a, b);
        return a.value / b.value;
    }
    friend BigValue operator%(const BigValue& a, const BigValue& b) {
        if (!IsNarrow(a, b) || b.value <= 0) [[unlikely]]
            return RemainderWide(a, b);
        return a.value % b.value;
    }

    friend BigValue operator+(const BigValue& a, double addend) { return a.AddScaled(addend * 10000.0); }
    friend BigValue operator-(const BigValue& a, float subtrahend) { return a.AddScaled(-(subtrahend * 10000.0f)); }
    friend BigValue operator*(const BigValue& a, float factor) { return a.MultiplyScaled(factor * 10000.0f); }
    friend BigValue operator*(const BigValue& a, double factor) { return a.MultiplyScaled(factor * 10000.0); }
    friend BigValue operator*(float factor, const BigValue& a) { return a * factor; }
    friend BigValue operator*(double factor, const BigValue& a) { return a * factor; }
    friend BigValue operator/(const BigValue& a, float divisor) { return a.DivideScaled(divisor * 10000.0f); }
    // The result is a 32-bit integer, so the second value has to fit into 32 bits.
    friend int32_t operator-(int32_t a, const BigValue& b) { return a - b.ToInt32(); }
    // These operations have no rule. Without these lines the compiler would convert the fraction to an integer.
    friend BigValue operator-(const BigValue& a, double subtrahend) = delete;
    friend BigValue operator/(const BigValue& a, double divisor) = delete;
    friend int32_t operator-(int64_t a, const BigValue& b) = delete;

    // Integers are converted first. Without these functions the compiler might use the rules for fractions.
    template <std::integral Integer>
    friend BigValue operator+(const BigValue& a, Integer b) {
        return a + BigValue(b);
    }
    template <std::integral Integer>
    friend BigValue operator-(const BigValue& a, Integer b) {
        return a - BigValue(b);
    }
    template <std::integral Integer>
    friend BigValue operator*(const BigValue& a, Integer b) {
        return a * BigValue(b);
    }
    template <std::integral Integer>
    friend BigValue operator/(const BigValue& a, Integer b) {
        return a / BigValue(b);
    }
    template <std::integral Integer>
    friend BigValue operator%(const BigValue& a, Integer b) {
        return a % BigValue(b);
    }

    template <class Operand>
    BigValue& operator+=(const Operand& operand) {
        return *this = *this + operand;
    }
    template <class Operand>
    BigValue& operator-=(const Operand& operand) {
        return *this = *this - operand;
    }

    friend bool operator==(const BigValue& a, const BigValue& b) {
        return IsNarrow(a, b) ? a.value == b.value : CompareWide(a, b) == 0;
    }
    friend std::strong_ordering operator<=>(const BigValue& a, const BigValue& b) {
        return IsNarrow(a, b) ? a.value <=> b.value : CompareWide(a, b);
    }
    template <std::integral Integer>
    friend bool operator==(const BigValue& a, Integer b) {
        return a == BigValue(b);
    }
    template <std::integral Integer>
    friend std::strong_ordering operator<=>(const BigValue& a, Integer b) {
        return a <=> BigValue(b);
    }
    // Compares after multiplying both sides by 10000 and cutting off the fraction.
    template <std::floating_point Fraction>
    friend std::strong_ordering operator<=>(const BigValue& a, Fraction b) {
        return a * DefaultRateValue <=> BigValue(static_cast<double>(b) * 10000.0);
    }

    static const BigValue& Max(const BigValue& a, const BigValue& b) { return a < b ? b : a; }
    // If the lower limit is above the upper one, the result is the lower limit.
    static const BigValue& Clamp(const BigValue& value, const BigValue& min, const BigValue& max) {
        return value < min ? min : value > max ? max : value;
    }
    static BigValue MulRate(const BigValue& value, const BigValue& rateValue, int64_t rate = DefaultRateValue) {
        return value * rateValue / rate;
    }
    static BigValue DivRate(const BigValue& value, const BigValue& rateValue, int64_t rate = DefaultRateValue) {
        return value * rate / rateValue;
    }
    // The quotient with four decimals, truncated. It is never negative and never above MaxRate.
    static double RatioCalculation(const BigValue& numerator, const BigValue& denominator) {
        int64_t scaled;
        if (!IsNarrow(numerator, denominator) || denominator.value <= 0 ||
            __builtin_mul_overflow(numerator.value, DefaultRateValue, &scaled)) [[unlikely]] {
            return RatioWide(numerator, denominator);
        }
        return static_cast<double>(std::clamp<int64_t>(scaled / denominator.value, 0, DefaultRateValue * MaxRate)) /
               10000.0;
    }
    // The product rounded up.
    static BigValue CalculationCeiling(const BigValue& value, double rate) {
        int64_t factor;
        int64_t product;
        if (value.wide || !Truncate(rate * 10000.0, factor) || __builtin_mul_overflow(value.value, factor, &product))
            [[unlikely]] {
            return CeilingWide(value, rate * 10000.0);
        }
        return product / DefaultRateValue + (product % DefaultRateValue > 0 ? 1 : 0);
    }
    // Multiplies and rounds. Whether to round up depends on the remainder of the division by the scaled rate, and not
    // on the fraction that was cut off.
    static BigValue CalculationRound(const BigValue& value, float rate);
    // Rounds to the nearest integer. Halves go to the even one.
    static BigValue Round(double value);
    static BigValue DivRem(const BigValue& dividend, const BigValue& divisor, BigValue& remainder);
    static BigValue Pow(const BigValue& base, int32_t exponent);

    BigInteger Value() const { return wide ? *wide : BigInteger(value); }
    BigValue Log10() const;
    std::string ToString() const;
    double ToDouble() const { return wide ? wide->ToDouble() : static_cast<double>(value); }
    // Throws an overflow error if the value doesn't fit.
    int64_t ToInt64() const { return wide ? ThrowOverflow() : value; }
    int32_t ToInt32() const;
    size_t GetHashCode() const;

private:
    static constexpr bool IsNarrow(const BigValue& a, const BigValue& b) { return !a.wide && !b.wide; }
    // Truncates a number. False if it doesn't fit into 64 bits, or isn't a number.
    static bool Truncate(double number, int64_t& result) {
        if (!(number > -9.2e18 && number < 9.2e18)) [[unlikely]]
            return false;
        result = static_cast<int64_t>(number);
        return true;
    }

    BigValue AddScaled(double scaled) const {
        int64_t addend;
        int64_t sum;
        if (wide || !Truncate(scaled, addend) || __builtin_mul_overflow(value, DefaultRateValue, &sum) ||
            __builtin_add_overflow(sum, addend, &sum)) [[unlikely]] {
            return (*this * DefaultRateValue + BigValue(scaled)) / DefaultRateValue;
        }
        return sum / DefaultRateValue;
    }
    BigValue MultiplyScaled(double scaled) const {
        int64_t factor;
        int64_t product;
        if (wide || !Truncate(scaled, factor) || __builtin_mul_overflow(value, factor, &product)) [[unlikely]] {
            return *this * BigValue(scaled) / DefaultRateValue;
        }
        return product / DefaultRateValue;
    }
    BigValue DivideScaled(double scaled) const { return *this * DefaultRateValue / BigValue(scaled); }

    void CopyWide(const BigValue& other);
    void FreeWide();
    static BigValue AddWide(const BigValue& a, const BigValue& b);
    static BigValue SubtractWide(const BigValue& a, const BigValue& b);
    static BigValue MultiplyWide(const BigValue& a, const BigValue& b);
    static BigValue DivideWide(const BigValue& a, const BigValue& b);
    static BigValue RemainderWide(const BigValue& a, const BigValue& b);
    static std::strong_ordering CompareWide(const BigValue& a, const BigValue& b);
    static double RatioWide(const BigValue& numerator, const BigValue& denominator);
    static BigValue CeilingWide(const BigValue& value, double scaled);
    [[noreturn]] static int64_t ThrowOverflow();

    // `wide` is only set for values that need more than 64 bits. So equal values always have the same form.
    int64_t value = 0;
    BigInteger* wide = nullptr;
};

// Sums over sequences.
struct BigValueExFunction {
    template <std::ranges::input_range Values>
    static BigValue Sum(const Values& values) {
        return Sum(values, [](const BigValue& value) -> const BigValue& { return value; });
    }
    template <std::ranges::input_range Values, class Selector>
    static BigValue Sum(const Values& values, Selector selector) {
        BigValue sum;
        for (const auto& value : values) sum += selector(value);
        return sum;
    }
};

}  // namespace engine_core::utilities

template <>
struct std::hash<engine_core::utilities::BigValue> {
    size_t operator()(const engine_core::utilities::BigValue& value) const { return value.GetHashCode(); }
};
