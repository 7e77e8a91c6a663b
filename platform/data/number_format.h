#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "platform/data/culture.h"

namespace platform::detail {

// A number as its decimal digits: 12.5 is "125" with two of them before the point.
struct DecimalDigits {
    std::string digits;  // without zeros at either end
    int32_t point = 0;
    bool isNegative = false;

    // From "-12.5" or "1.25e+1".
    static DecimalDigits Parse(std::string_view text);
    // The 15 digits that a double can be trusted with, and the 7 of a float: 1.005 is meant to round up.
    static DecimalDigits Of(double value);
    static DecimalDigits Of(float value);

    void Round(int32_t decimals);
    // The digit `place` steps left of the point, from 0 on; negative behind it.
    char At(int32_t place) const {
        int32_t index = point - 1 - place;
        return index >= 0 && index < static_cast<int32_t>(digits.size()) ? digits[index] : '0';
    }
};

// See format.h for the patterns.
std::string FormatDigits(DecimalDigits number, bool isInteger, std::string_view pattern, const Culture& culture);

}  // namespace platform::detail
