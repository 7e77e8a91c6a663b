#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "platform/data/culture.h"
#include "platform/data/date_time.h"
#include "platform/optional.h"
#include "platform/record.h"

namespace platform {

// Composite formats, as in the game's text tables: {0} stands for the first argument, {1:N0} for the second one with a
// pattern, and {{ and }} for single braces. Formats don't have to use all arguments. An absent argument prints nothing.
// An index that is too large, a single brace or a wrong pattern raises a FormatError.
//
// Patterns of numbers; halves are rounded away from zero:
//     D2     at least so many digits: 7 is "07" (whole numbers only)
//     N0     so many decimals, in groups: 1234.5 is "1,235"; plain N has two decimals
//     F1     so many decimals, no groups: "1234.5"; plain F has two
//     0.0#   custom: 0 is a digit, # a digit if there is one, a comma between digits makes groups, commas behind them
//            divide by a thousand each, % multiplies by a hundred; "positive;negative;zero" are up to three patterns
// Patterns of dates: yyyy yy, MMMM MMM MM M, dddd ddd dd d, HH H, hh h, mm m, ss s, f to fffffff, tt (AM or PM).
// Patterns of time spans: d, hh h, mm m, ss s, f to fffffff, and anything else quoted: hh\:mm.
// In custom patterns 'text', "text" and \x stand for themselves.
//
// Numbers are written in the format of the player's device, and dates in the invariant one. If the first argument is a
// culture, it is used for both.

// A value to be put into a format.
class FormatArgument {
public:
    FormatArgument() = default;
    FormatArgument(std::nullptr_t) {}
    template <class Integer>
        requires std::is_integral_v<Integer>
    FormatArgument(Integer value) {
        if constexpr (std::is_same_v<Integer, bool>) {
            held = std::string(value ? "True" : "False");
        } else if constexpr (std::is_same_v<Integer, char>) {
            held = std::string(1, value);
        } else if constexpr (std::is_signed_v<Integer>) {
            held = int64_t{value};
        } else {
            held = uint64_t{value};
        }
    }
    template <class Enum>
        requires std::is_enum_v<Enum>
    FormatArgument(Enum value) : held(NameOf(value)) {}
    FormatArgument(float value) : held(value) {}
    FormatArgument(double value) : held(value) {}
    FormatArgument(const char* value) : held(std::string_view(value)) {}
    FormatArgument(std::string_view value) : held(value) {}
    FormatArgument(const std::string& value) : held(std::string_view(value)) {}
    FormatArgument(DateTime value) : held(value) {}
    FormatArgument(TimeSpan value) : held(value) {}
    template <class T>
    FormatArgument(const Optional<T>& value) {
        if (value) *this = FormatArgument(*value);
    }
    // Other number classes provide their exact decimal text.
    template <class Number>
        requires requires(const Number& value) { value.ToDigits(); }
    FormatArgument(const Number& value) : held(Digits{value.ToDigits()}) {}

    std::string ToString(std::string_view pattern, const Culture& numbers, const Culture& dates) const;

private:
    struct Digits {
        std::string text;
    };
    std::variant<std::monostate, int64_t, uint64_t, float, double, Digits, std::string_view, std::string, DateTime,
                 TimeSpan>
        held;
};

namespace detail {

std::string Format(const Culture* culture, std::string_view format, std::initializer_list<FormatArgument> arguments,
                   bool lenient);

}  // namespace detail

template <class... Arguments>
std::string Format(std::string_view format, const Arguments&... arguments) {
    return detail::Format(nullptr, format, {FormatArgument(arguments)...}, false);
}
template <class... Arguments>
std::string Format(const Culture& culture, std::string_view format, const Arguments&... arguments) {
    return detail::Format(&culture, format, {FormatArgument(arguments)...}, false);
}
// Formats a text that comes from the server. Parts that would raise an error stay as they are.
template <class... Arguments>
std::string FormatLeniently(std::string_view format, const Arguments&... arguments) {
    return detail::Format(nullptr, format, {FormatArgument(arguments)...}, true);
}

// Formats a single value with a pattern, or without one in its shortest form.
template <class Number>
std::string FormatNumber(const Number& value, std::string_view pattern = {},
                         const Culture& culture = Culture::Device()) {
    return FormatArgument(value).ToString(pattern, culture, culture);
}
std::string FormatDate(DateTime value, std::string_view pattern, const Culture& culture = Culture::Invariant());
std::string FormatTimeSpan(TimeSpan value, std::string_view pattern = {});

}  // namespace platform
