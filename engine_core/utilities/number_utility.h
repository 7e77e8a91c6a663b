#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::utilities {

// Numbers as the game shows them. Rates (`bpValue`, `permyriad`) are in ten-thousandths.
class NumberUtility {
public:
    // Products of 64 bits, which wrap. The rounding is meant for positive ones.
    static constexpr int64_t MultiplyPermyriadAndRound(int64_t left, int64_t rightPermyriad) {
        return (left * rightPermyriad + 5000) / 10000;
    }
    static constexpr int64_t MultiplyPermyriadAndRoundUp(int64_t left, int64_t rightPermyriad) {
        return (left * rightPermyriad + 9999) / 10000;
    }
    static constexpr int64_t MultiplyPermyriadAndRoundDown(int64_t left, int64_t rightPermyriad) {
        return left * rightPermyriad / 10000;
    }

    // The percentage with at most so many decimals and without a sign: 2500 is "25", 1234 is "12.34".
    static std::string FormatPer(int64_t bpValue, int32_t decimalPlaces);
    // Of a value in percent already: "12%", "12.35%".
    static std::string ConvertToPercentageString(double value);
    static std::string ConvertToPercentageStringWithFixedDecimals(double value);

    // Large numbers in the units of the language: "9,999", "1.23万", "1.23億".
    static std::string ConvertToUnitString(int64_t value);
    // For a number that arrives as a text; anything else is an invalid cast.
    static std::string ConvertToUnitString(const std::string& valueString);
    // With the unit in a size of its own.
    static std::string ConvertToUnitRichTextString(int64_t value, int32_t unitFontSize);

    // How many decimal digits the number has; 1 for a negative one.
    static int32_t GetDigit(int64_t num);
};

}  // namespace engine_core::utilities
