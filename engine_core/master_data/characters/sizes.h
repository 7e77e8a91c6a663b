#pragma once

#include <string_view>

namespace engine_core::master_data {

// The name of a character's size: "SS" to "LL". Empty for sizes without a name.
constexpr std::string_view SizeToString(int64_t size) {
    constexpr std::string_view Names[] = {"SS", "S", "M", "L", "LL"};
    constexpr int64_t Special = 10;
    if (size == Special) return "SP0022";
    return 1 <= size && size <= 5 ? Names[size - 1] : std::string_view();
}

}  // namespace engine_core::master_data
