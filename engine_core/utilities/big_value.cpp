#include "engine_core/utilities/big_value.h"

#include <boost/multiprecision/cpp_int.hpp>

namespace engine_core::utilities {

using Integer = boost::multiprecision::cpp_int;

struct BigValue::Wide {
    Integer integer;

    static Integer Of(const BigValue& value) { return value.wide ? value.wide->integer : Integer(value.value); }
    static const Integer& NonZero(const Integer& divisor) {
        if (divisor == 0) throw DivideByZeroError();
        return divisor;
    }
};

BigValue::BigValue(const Wide& source) {
    if (source.integer >= std::numeric_limits<int64_t>::min() &&
        source.integer <= std::numeric_limits<int64_t>::max()) {
        value = static_cast<int64_t>(source.integer);
    } else {
        wide = new Wide(source);
    }
}

BigValue::BigValue(double number) {
    if (Truncate(number, value)) return;
    if (!std::isfinite(number)) ThrowOverflow();
    *this = BigValue(Wide{Integer(std::trunc(number))});
}

BigValue::BigValue(std::string_view text) {
    if (!text.empty() && !TryParse(text, *this)) throw FormatError("Not an integer: " + std::string(text));
}

bool BigValue::TryParse(std::string_view text, BigValue& result) {
    constexpr std::string_view blanks = " \t\n\v\f\r";
    result = Zero();
    size_t first = text.find_first_not_of(blanks);
    if (first == std::string_view::npos) return false;
    text = text.substr(first, text.find_last_not_of(blanks) - first + 1);
    bool isNegative = text.front() == '-';
    if (isNegative || text.front() == '+') text.remove_prefix(1);
    if (text.empty() || text.find_first_not_of("0123456789") != std::string_view::npos) return false;
    // A leading zero would make the library read octal digits.
    text.remove_prefix(std::min(text.find_first_not_of('0'), text.size() - 1));
    Integer integer{std::string(text)};
    result = BigValue(Wide{isNegative ? Integer(-integer) : integer});
    return true;
}

void BigValue::CopyWide(const BigValue& other) { wide = new Wide(*other.wide); }
void BigValue::FreeWide() { delete wide; }

BigValue BigValue::AddWide(const BigValue& a, const BigValue& b) { return BigValue(Wide{Wide::Of(a) + Wide::Of(b)}); }
BigValue BigValue::SubtractWide(const BigValue& a, const BigValue& b) {
    return BigValue(Wide{Wide::Of(a) - Wide::Of(b)});
}
BigValue BigValue::MultiplyWide(const BigValue& a, const BigValue& b) {
    return BigValue(Wide{Wide::Of(a) * Wide::Of(b)});
}
BigValue BigValue::DivideWide(const BigValue& a, const BigValue& b) {
    return BigValue(Wide{Wide::Of(a) / Wide::NonZero(Wide::Of(b))});
}
BigValue BigValue::RemainderWide(const BigValue& a, const BigValue& b) {
    return BigValue(Wide{Wide::Of(a) % Wide::NonZero(Wide::Of(b))});
}
int BigValue::CompareWide(const BigValue& a, const BigValue& b) { return Wide::Of(a).compare(Wide::Of(b)); }

double BigValue::RatioWide(const BigValue& numerator, const BigValue& denominator) {
    return Clamp(numerator * DefaultRateValue / denominator, Zero(), DefaultRateValue * MaxRate).ToDouble() / 10000.0;
}

BigValue BigValue::CeilingWide(const BigValue& value, double scaled) {
    BigValue remainder;
    BigValue quotient = DivRem(value * BigValue(scaled), DefaultRateValue, remainder);
    return remainder > 0 ? quotient + 1 : quotient;
}

BigValue BigValue::CalculationRound(const BigValue& value, float rate) {
    BigValue scaled = value * DefaultRateValue;
    BigValue factor(rate * 10000.0f);
    BigValue whole = scaled * factor / DefaultRateValue / DefaultRateValue;
    return whole + Round((scaled % factor).ToDouble() / factor.ToDouble());
}

BigValue BigValue::Round(double value) { return BigValue(std::nearbyint(value)); }

BigValue BigValue::DivRem(const BigValue& dividend, const BigValue& divisor, BigValue& remainder) {
    BigValue quotient = dividend / divisor;
    remainder = dividend % divisor;
    return quotient;
}

BigValue BigValue::Pow(const BigValue& base, int32_t exponent) {
    if (exponent < 0) throw ArgumentOutOfRangeError("exponent");
    return BigValue(Wide{boost::multiprecision::pow(Wide::Of(base), static_cast<unsigned>(exponent))});
}

BigValue BigValue::Log10() const {
    if (!wide) return BigValue(std::log10(static_cast<double>(value)));
    // The leading digits decide; the whole number may be beyond a double.
    constexpr size_t leading = 17;
    std::string digits = ToString();
    if (digits.front() == '-') ThrowOverflow();
    return BigValue(std::log10(std::stod(digits.substr(0, leading))) + static_cast<double>(digits.size() - leading));
}

std::string BigValue::ToString() const { return wide ? wide->integer.str() : std::to_string(value); }
double BigValue::ToDoubleWide() const { return static_cast<double>(wide->integer); }

int32_t BigValue::ToInt32() const {
    if (wide || value != static_cast<int32_t>(value)) ThrowOverflow();
    return static_cast<int32_t>(value);
}

size_t BigValue::GetHashCode() const { return wide ? hash_value(wide->integer) : std::hash<int64_t>()(value); }

int64_t BigValue::ThrowOverflow() { throw OverflowError("The value is too large or too small for its type"); }

}  // namespace engine_core::utilities
