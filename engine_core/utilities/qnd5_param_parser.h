#pragma once

#include <cstdint>

namespace engine_core::utilities {

// Reads parts of an id that consists of several smaller ids, for example the role of a unit followed by three digits
// for its number. If a part isn't a 32-bit number, the result is the default value. If the id has too few digits, this
// throws an argument error.
struct Qnd5ParamParser {
    static int32_t GetHeadParam(int64_t value, int32_t deleteDigit, int32_t defaultValue);
    static int32_t GetCenterParam(int64_t value, int32_t startIndex, int32_t digit, int32_t defaultValue);
    static int32_t GetEndParam(int64_t value, int32_t digit, int32_t defaultValue);
};

}  // namespace engine_core::utilities
