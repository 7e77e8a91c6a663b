/*
 * Does the work that the fast 64-bit operations of the header can't do: wide operands, results
 * that overflow and divisors that aren't positive, along with parsing, rounding and conversion.
 * The operators try 64-bit arithmetic first and come here when it fails. The calculation then runs
 * on BigInteger, and the constructor brings each result back to 64 bits if it fits.
 */
#include "engine_core/utilities/big_value.h"

#include "platform/data/number.h"

namespace engine_core::utilities {

// The conversions to 64 and 32 bits and the hash look only at whether `wide` is set, so a number
// that fits must never be stored there.
BigValue::BigValue(const BigInteger& number) {
    if (number.FitsInt64()) {
        value = number.ToInt64();
    } else {
        wide = new BigInteger(number);
    }
}

BigValue::BigValue(double number) {
    if (!Truncate(number, value)) *this = BigValue(BigInteger(number));
}

BigValue::BigValue(std::string_view text) {
    if (!text.empty() && !TryParse(text, *this)) throw FormatError("Not an integer: " + std::string(text));
}

bool BigValue::TryParse(std::string_view text, BigValue& result) {
    Optional<BigInteger> number = BigInteger::Parse(text);
    // A text that can't be read sets the result to zero; the old value is lost.
    result = number ? BigValue(*number) : Zero();
    return static_cast<bool>(number);
}

void BigValue::CopyWide(const BigValue& other) {
    wide = new BigInteger(*other.wide);
}
void BigValue::FreeWide() {
    delete wide;
}

BigValue BigValue::AddWide(const BigValue& a, const BigValue& b) {
    return BigValue(a.Value() + b.Value());
}
BigValue BigValue::SubtractWide(const BigValue& a, const BigValue& b) {
    return BigValue(a.Value() - b.Value());
}
BigValue BigValue::MultiplyWide(const BigValue& a, const BigValue& b) {
    return BigValue(a.Value() * b.Value());
}
BigValue BigValue::DivideWide(const BigValue& a, const BigValue& b) {
    return BigValue(a.Value() / b.Value());
}
BigValue BigValue::RemainderWide(const BigValue& a, const BigValue& b) {
    return BigValue(a.Value() % b.Value());
}
std::strong_ordering BigValue::CompareWide(const BigValue& a, const BigValue& b) {
    return a.Value() <=> b.Value();
}

double BigValue::RatioWide(const BigValue& numerator, const BigValue& denominator) {
    // 1 / 3 gives 10000 / 3 = 3333 and so 0.3333. 1 / -4 gives -2500, which the limit raises to 0.
    return Clamp(numerator * DefaultRateValue / denominator, Zero(), DefaultRateValue * MaxRate).ToDouble() / 10000.0;
}

BigValue BigValue::CeilingWide(const BigValue& value, double scaled) {
    BigValue remainder;
    BigValue quotient = DivRem(value * BigValue(scaled), DefaultRateValue, remainder);
    // The remainder has the sign of the product, so only positive products go up. For -2.5,
    // cutting off the fraction has already rounded up to -2.
    return remainder > 0 ? quotient + 1 : quotient;
}

BigValue BigValue::CalculationRound(const BigValue& value, float rate) {
    BigValue scaled = value * DefaultRateValue;
    BigValue factor(rate * 10000.0f);
    BigValue whole = scaled * factor / DefaultRateValue / DefaultRateValue;
    // For 3 at a rate of 1.25, `whole` is 3 and the remainder is 30000 % 12500 = 5000. 5000 /
    // 12500 = 0.4 rounds to 0, so the result is 3 although the product is 3.75.
    return whole + Round((scaled % factor).ToDouble() / factor.ToDouble());
}

BigValue BigValue::Round(double value) {
    return BigValue(RoundHalfToEven(value));
}

BigValue BigValue::DivRem(const BigValue& dividend, const BigValue& divisor, BigValue& remainder) {
    BigValue quotient = dividend / divisor;
    // The quotient is already complete here, so `remainder` may be the same object as an operand.
    remainder = dividend % divisor;
    return quotient;
}

BigValue BigValue::Pow(const BigValue& base, int32_t exponent) {
    if (exponent < 0) throw ArgumentOutOfRangeError("exponent");
    return BigValue(base.Value().Power(exponent));
}

BigValue BigValue::Log10() const {
    if (!wide) return BigValue(std::log10(static_cast<double>(value)));
    // Only the first digits matter. The whole number might not fit into a double.
    constexpr size_t leading = 17;
    std::string digits = ToString();
    if (digits.front() == '-') ThrowOverflow();
    // Each digit that was left out adds 1 to the logarithm. 10^20 has 21 digits: the first 17 give
    // 16, the other 4 make it 20. Wide values have at least 19 digits, so the subtraction can't go
    // below zero.
    return BigValue(std::log10(std::stod(digits.substr(0, leading))) + static_cast<double>(digits.size() - leading));
}

std::string BigValue::ToString() const {
    return Value().ToDigits();
}

int32_t BigValue::ToInt32() const {
    if (wide || value != static_cast<int32_t>(value)) ThrowOverflow();
    return static_cast<int32_t>(value);
}

size_t BigValue::GetHashCode() const {
    return wide ? std::hash<std::string>()(ToString()) : std::hash<int64_t>()(value);
}

int64_t BigValue::ThrowOverflow() {
    throw OverflowError("The value is too large or too small for its type");
}

}  // namespace engine_core::utilities
