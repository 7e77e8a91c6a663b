#include "platform/data/decimal.h"

#include <boost/multiprecision/cpp_int.hpp>

#include "platform/data/number.h"
#include "platform/data/number_format.h"
#include "platform/data/text.h"

namespace platform {

// Calculations use a wider type, and the result is then reduced to the digits that a decimal can hold.
struct Decimal::Access {
    using Wide = boost::multiprecision::int512_t;

    static constexpr int32_t maxScale = 28;

    static Wide Power(int32_t exponent) {
        return boost::multiprecision::pow(Wide(10), static_cast<unsigned>(exponent));
    }

    // The units at another scale that is no smaller.
    static Wide At(const Decimal& value, int32_t scale) { return Wide(value.units) * Power(scale - value.scale); }

    static Wide Divide(const Wide& units, const Wide& divisor, bool halfToEven) {
        Wide quotient = units / divisor;
        Wide rest = abs(Wide(units % divisor)) * 2;
        int32_t compared = rest.compare(abs(divisor));
        bool up = compared > 0 || (compared == 0 && (!halfToEven || quotient % 2 != 0));
        return up ? Wide(quotient + ((units < 0) == (divisor < 0) ? 1 : -1)) : quotient;
    }

    static Decimal Make(Wide units, int32_t scale) {
        static const Wide limit = Wide(1) << 96;
        int32_t cut = std::max(0, scale - maxScale);
        while (abs(units) / Power(cut) >= limit) cut++;
        if (cut > scale) throw OverflowError("The number is too large for a decimal");
        Decimal value;
        value.units = static_cast<__int128>(cut == 0 ? units : Divide(units, Power(cut), true));
        value.scale = scale - cut;
        while (value.scale > 0 && value.units % 10 == 0) {
            value.units /= 10;
            value.scale--;
        }
        return value;
    }

    static Decimal Round(const Decimal& value, int32_t decimals, bool halfToEven) {
        if (decimals < 0 || decimals > maxScale) throw ArgumentOutOfRangeError("decimals");
        if (decimals >= value.scale) return value;
        return Make(Divide(Wide(value.units), Power(value.scale - decimals), halfToEven), decimals);
    }

    static Decimal From(const detail::DecimalDigits& number) {
        auto scale = static_cast<int32_t>(number.digits.size()) - number.point;
        if (number.digits.empty() || scale > 60) return {};
        if (number.digits.size() > 60 || number.point > 30)
            throw OverflowError("The number is too large for a decimal");
        Wide units = Wide(number.digits) * Power(std::max(0, -scale));
        return Make(number.isNegative ? -units : units, std::max(0, scale));
    }
};

Decimal::Decimal(double value) {
    if (!std::isfinite(value)) throw OverflowError("A decimal can't be infinite or no number");
    *this = Access::From(detail::DecimalDigits::Of(value));
}

Optional<Decimal> Decimal::Parse(std::string_view text) {
    text = Trim(text);
    if (text.starts_with('+')) text.remove_prefix(1);
    std::string_view digits = WithoutPrefix(text, "-");
    size_t point = digits.find('.');
    bool isNumber = digits.find_first_of("0123456789") != std::string_view::npos &&
                    digits.find_first_not_of("0123456789.") == std::string_view::npos &&
                    (point == std::string_view::npos || digits.find('.', point + 1) == std::string_view::npos);
    if (!isNumber) return {};
    try {
        return Access::From(detail::DecimalDigits::Parse(text));
    } catch (const OverflowError&) {
        return {};
    }
}

Decimal operator+(const Decimal& a, const Decimal& b) {
    int32_t scale = std::max(a.scale, b.scale);
    return Decimal::Access::Make(Decimal::Access::At(a, scale) + Decimal::Access::At(b, scale), scale);
}

Decimal operator*(const Decimal& a, const Decimal& b) {
    return Decimal::Access::Make(Decimal::Access::Wide(a.units) * b.units, a.scale + b.scale);
}

Decimal operator/(const Decimal& a, const Decimal& b) {
    if (b.units == 0) throw InvalidOperationError("Division by zero");
    // The dividend gets as many additional digits as the result can have.
    using Access = Decimal::Access;
    int32_t scale = Access::maxScale + b.scale;
    return Access::Make(Access::Divide(Access::At(a, scale), Access::Wide(b.units), true), Access::maxScale);
}

Decimal Decimal::operator-() const {
    Decimal negative = *this;
    negative.units = -units;
    return negative;
}

std::strong_ordering Decimal::operator<=>(const Decimal& other) const {
    int32_t common = std::max(scale, other.scale);
    return Access::At(*this, common).compare(Access::At(other, common)) <=> 0;
}

Decimal Decimal::RoundHalfToEven(int32_t decimals) const {
    return Access::Round(*this, decimals, true);
}

Decimal Decimal::RoundHalfAwayFromZero(int32_t decimals) const {
    return Access::Round(*this, decimals, false);
}

int64_t Decimal::ToInt64() const {
    Access::Wide whole = Access::Wide(units) / Access::Power(scale);
    if (whole < std::numeric_limits<int64_t>::min() || whole > std::numeric_limits<int64_t>::max()) {
        throw OverflowError("The number needs more than 64 bits");
    }
    return static_cast<int64_t>(whole);
}

double Decimal::ToDouble() const {
    return *ParseDouble(ToDigits());
}

std::string Decimal::ToDigits() const {
    std::string text = Access::Wide(units < 0 ? -units : units).str();
    auto places = static_cast<size_t>(scale);
    if (places > 0) {
        if (text.size() <= places) text.insert(0, places + 1 - text.size(), '0');
        text.insert(text.size() - places, 1, '.');
    }
    return units < 0 ? "-" + text : text;
}

}  // namespace platform
