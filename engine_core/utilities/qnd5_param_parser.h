#pragma once

#include <cstdint>

namespace engine_core::utilities {

// Reads the smaller ids out of an id that packs several side by side as decimal digits, such as a unit role followed by
// three digits of a unit number. A group that is no 32-bit number gives the default value; one that lies beyond the
// id's digits is an argument error.
struct Qnd5ParamParser {
    static int32_t GetHeadParam(int64_t value, int32_t deleteDigit, int32_t defaultValue);
    static int32_t GetCenterParam(int64_t value, int32_t startIndex, int32_t digit, int32_t defaultValue);
    static int32_t GetEndParam(int64_t value, int32_t digit, int32_t defaultValue);
};

}  // namespace engine_core::utilities
