#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::utilities {

// Numbers as the game shows them. Rates (`bpValue`) are in ten-thousandths.
class NumberUtility {
public:
    // The percentage with at most so many decimals and without a sign: 2500 is "25", 1234 is "12.34".
    static std::string FormatPer(int64_t bpValue, int32_t decimalPlaces);
};

}  // namespace engine_core::utilities
