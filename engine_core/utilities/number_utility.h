#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::utilities {

// Numbers as the game shows them. Rates (`bpValue`, `permyriad`) are in ten-thousandths.
class NumberUtility {
public:
    // Multiplies 64-bit numbers, which can overflow. The rounding is only correct for positive results.
    static constexpr int64_t MultiplyPermyriadAndRound(int64_t left, int64_t rightPermyriad) {
        return (left * rightPermyriad + 5000) / 10000;
    }
    static constexpr int64_t MultiplyPermyriadAndRoundUp(int64_t left, int64_t rightPermyriad) {
        return (left * rightPermyriad + 9999) / 10000;
    }
    static constexpr int64_t MultiplyPermyriadAndRoundDown(int64_t left, int64_t rightPermyriad) {
        return left * rightPermyriad / 10000;
    }

    // The percentage with at most this many decimals and without a percent sign: 2500 is "25", and 1234 is "12.34".
    static std::string FormatPer(int64_t bpValue, int32_t decimalPlaces);
    // Formats a value that is already in percent: "12%", "12.35%".
    static std::string ConvertToPercentageString(double value);
    static std::string ConvertToPercentageStringWithFixedDecimals(double value);

    // Shortens large numbers with the units of the language: "9,999", "1.23万", "1.23億".
    static std::string ConvertToUnitString(int64_t value);
    // The same for a number in a text. Throws an invalid cast if it isn't one.
    static std::string ConvertToUnitString(const std::string& valueString);
    // The same, but the unit has another font size.
    static std::string ConvertToUnitRichTextString(int64_t value, int32_t unitFontSize);

    // The number of decimal digits; 1 for a negative number.
    static int32_t GetDigit(int64_t num);
};

}  // namespace engine_core::utilities
