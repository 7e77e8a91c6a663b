#include "platform/data/format.h"

#include <charconv>

#include "platform/data/number_format.h"

namespace platform {

using detail::DecimalDigits;
using detail::FormatDigits;

std::string FormatArgument::ToString(std::string_view pattern, const Culture& numbers, const Culture& dates) const {
    return std::visit(
        [&]<class T>(const T& value) -> std::string {
            if constexpr (std::is_same_v<T, std::monostate>) {
                return {};
            } else if constexpr (std::is_integral_v<T>) {
                return FormatDigits(DecimalDigits::Parse(std::to_string(value)), true, pattern, numbers);
            } else if constexpr (std::is_floating_point_v<T>) {
                if (std::isnan(value)) return "NaN";
                if (std::isinf(value)) return (value < 0 ? numbers.minus : "") + "Infinity";
                return FormatDigits(DecimalDigits::Of(value), false, pattern, numbers);
            } else if constexpr (std::is_same_v<T, Digits>) {
                bool isInteger = value.text.find('.') == std::string::npos;
                return FormatDigits(DecimalDigits::Parse(value.text), isInteger, pattern, numbers);
            } else if constexpr (std::is_same_v<T, DateTime>) {
                return FormatDate(value, pattern, dates);
            } else if constexpr (std::is_same_v<T, TimeSpan>) {
                return FormatTimeSpan(value, pattern);
            } else {
                return std::string(value);
            }
        },
        held);
}

std::string detail::Format(const Culture* culture, std::string_view format,
                           std::initializer_list<FormatArgument> arguments, bool lenient) {
    const Culture& numbers = culture ? *culture : Culture::Device();
    const Culture& dates = culture ? *culture : Culture::Invariant();
    auto fail = [&](std::string_view problem) {
        throw FormatError(std::string(problem) + " in the format \"" + std::string(format) + "\"");
    };

    std::string text;
    for (size_t i = 0; i < format.size();) {
        size_t brace = std::min(format.find_first_of("{}", i), format.size());
        text += format.substr(i, brace - i);
        i = brace;
        if (i == format.size()) break;
        char sign = format[i];
        if (i + 1 < format.size() && format[i + 1] == sign) {
            text += sign;
            i += 2;
            continue;
        }

        size_t end = sign == '{' ? format.find('}', i) : std::string_view::npos;
        if (end == std::string_view::npos) {
            if (!lenient) fail("There is a single brace");
            text += format[i++];
            continue;
        }
        std::string_view item = format.substr(i + 1, end - i - 1);
        size_t colon = std::min(item.find(':'), item.size());
        std::string_view pattern = item.substr(std::min(colon + 1, item.size()));
        size_t index = 0;
        auto [last, error] = std::from_chars(item.data(), item.data() + colon, index);
        bool isIndex = error == std::errc() && last == item.data() + colon;
        if (isIndex && index < arguments.size()) {
            try {
                text += arguments.begin()[index].ToString(pattern, numbers, dates);
                i = end + 1;
                continue;
            } catch (const FormatError&) {
                if (!lenient) throw;
            }
        }
        if (!lenient) fail(isIndex ? "An index is beyond the arguments" : "Something in braces is no index");
        // This character isn't part of a valid item, but the rest may contain one.
        text += format[i++];
    }
    return text;
}

}  // namespace platform
