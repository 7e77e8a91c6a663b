#include "platform/data/big_integer.h"

#include <boost/multiprecision/cpp_int.hpp>

#include "platform/data/text.h"

namespace platform {

struct BigInteger::Access {
    using Number = boost::multiprecision::cpp_int;
    static_assert(sizeof(Number) <= sizeof(storage) && alignof(Number) <= alignof(BigInteger));

    static Number& Of(BigInteger& value) { return *std::launder(reinterpret_cast<Number*>(value.storage)); }
    static const Number& Of(const BigInteger& value) {
        return *std::launder(reinterpret_cast<const Number*>(value.storage));
    }
    static const Number& Divisor(const BigInteger& value) {
        if (Of(value).is_zero()) throw InvalidOperationError("Division by zero");
        return Of(value);
    }
};

BigInteger::BigInteger() {
    new (storage) Access::Number();
}
BigInteger::BigInteger(int64_t value) {
    new (storage) Access::Number(value);
}
BigInteger::BigInteger(double value) {
    if (!std::isfinite(value)) throw OverflowError("An integer can't be infinite or no number");
    new (storage) Access::Number(std::trunc(value));
}
BigInteger::BigInteger(const BigInteger& other) {
    new (storage) Access::Number(Access::Of(other));
}
BigInteger::BigInteger(BigInteger&& other) noexcept {
    new (storage) Access::Number(std::move(Access::Of(other)));
}
BigInteger& BigInteger::operator=(const BigInteger& other) {
    Access::Of(*this) = Access::Of(other);
    return *this;
}
BigInteger& BigInteger::operator=(BigInteger&& other) noexcept {
    Access::Of(*this) = std::move(Access::Of(other));
    return *this;
}
BigInteger::~BigInteger() {
    std::destroy_at(&Access::Of(*this));
}

Optional<BigInteger> BigInteger::Parse(std::string_view text) {
    text = Trim(text);
    bool isNegative = text.starts_with('-');
    if (isNegative || text.starts_with('+')) text.remove_prefix(1);
    if (text.empty() || text.find_first_not_of("0123456789") != std::string_view::npos) return {};
    // The library would read a number with leading zeros as octal.
    text.remove_prefix(std::min(text.find_first_not_of('0'), text.size() - 1));
    BigInteger value;
    Access::Of(value) = Access::Number(std::string(text));
    return isNegative ? -value : value;
}

BigInteger& BigInteger::operator+=(const BigInteger& other) {
    Access::Of(*this) += Access::Of(other);
    return *this;
}
BigInteger& BigInteger::operator-=(const BigInteger& other) {
    Access::Of(*this) -= Access::Of(other);
    return *this;
}
BigInteger& BigInteger::operator*=(const BigInteger& other) {
    Access::Of(*this) *= Access::Of(other);
    return *this;
}
BigInteger& BigInteger::operator/=(const BigInteger& other) {
    Access::Of(*this) /= Access::Divisor(other);
    return *this;
}
BigInteger& BigInteger::operator%=(const BigInteger& other) {
    Access::Of(*this) %= Access::Divisor(other);
    return *this;
}
BigInteger BigInteger::operator-() const {
    BigInteger negative = *this;
    Access::Of(negative).backend().negate();
    return negative;
}

BigInteger BigInteger::Power(int32_t exponent) const {
    if (exponent < 0) throw ArgumentOutOfRangeError("exponent");
    BigInteger power;
    Access::Of(power) = boost::multiprecision::pow(Access::Of(*this), static_cast<unsigned>(exponent));
    return power;
}

std::strong_ordering BigInteger::operator<=>(const BigInteger& other) const {
    return Access::Of(*this).compare(Access::Of(other)) <=> 0;
}

int32_t BigInteger::Sign() const {
    return Access::Of(*this).sign();
}

bool BigInteger::FitsInt64() const {
    const auto& number = Access::Of(*this);
    return number >= std::numeric_limits<int64_t>::min() && number <= std::numeric_limits<int64_t>::max();
}

int64_t BigInteger::ToInt64() const {
    if (!FitsInt64()) throw OverflowError("The number needs more than 64 bits");
    return static_cast<int64_t>(Access::Of(*this));
}

double BigInteger::ToDouble() const {
    return static_cast<double>(Access::Of(*this));
}

std::string BigInteger::ToDigits() const {
    return Access::Of(*this).str();
}

}  // namespace platform
