#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "platform/data/culture.h"

namespace platform::detail {

// A number as decimal digits: 12.5 has the digits "125", with two of them before the point.
struct DecimalDigits {
    std::string digits;  // without zeros at either end
    int32_t point = 0;
    bool isNegative = false;

    // Reads a number such as "-12.5" or "1.25e+1".
    static DecimalDigits Parse(std::string_view text);
    // These use only the reliable digits, 15 of a double and 7 of a float, so that 1.005 is rounded up as expected.
    static DecimalDigits Of(double value);
    static DecimalDigits Of(float value);

    void Round(int32_t decimals);
    // The digit at a place. 0 is the first one left of the point, negative places are right of it.
    char At(int32_t place) const {
        int32_t index = point - 1 - place;
        return index >= 0 && index < static_cast<int32_t>(digits.size()) ? digits[index] : '0';
    }
};

// See format.h for the patterns.
std::string FormatDigits(DecimalDigits number, bool isInteger, std::string_view pattern, const Culture& culture);

}  // namespace platform::detail
