/*
 * Cuts a run of decimal digits out of an id and parses it. The three getters only work out where
 * the run starts and how long it is; one helper checks the range and applies the default.
 */
#include "engine_core/utilities/qnd5_param_parser.h"

#include "engine_core/engine_core.h"
#include "platform/data/number.h"

namespace engine_core::utilities {

namespace {

int32_t Group(const std::string& digits, int64_t start, int64_t count, const char* parameter, int32_t defaultValue) {
    // Asking for more digits than there are makes the start or the count negative, so both signs
    // are checked before the view is made.
    if (start < 0 || count < 0 || start + count > std::ssize(digits)) throw ArgumentOutOfRangeError(parameter);
    std::string_view group(digits.data() + start, static_cast<size_t>(count));
    return ParseInteger<int32_t>(group).ValueOr(defaultValue);
}

}  // namespace

int32_t Qnd5ParamParser::GetHeadParam(int64_t value, int32_t deleteDigit, int32_t defaultValue) {
    std::string digits = std::to_string(value);
    // For 12345 and a deleteDigit of 3 the count is 2, and the result is 12.
    return Group(digits, 0, std::ssize(digits) - deleteDigit, "deleteDigit", defaultValue);
}

int32_t Qnd5ParamParser::GetCenterParam(int64_t value, int32_t startIndex, int32_t digit, int32_t defaultValue) {
    return Group(std::to_string(value), startIndex, digit, "digit", defaultValue);
}

int32_t Qnd5ParamParser::GetEndParam(int64_t value, int32_t digit, int32_t defaultValue) {
    std::string digits = std::to_string(value);
    return Group(digits, std::ssize(digits) - digit, digit, "digit", defaultValue);
}

}  // namespace engine_core::utilities
