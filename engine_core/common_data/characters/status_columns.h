#pragma once

#include "engine_core/common_data/characters/character_status.h"

namespace engine_core::common_data {

// The status with this column name in tables and settings of the server: `atk`, or `param1` to `param5`.
inline Optional<int64_t> FindStatus(const CharacterStatus& status, std::string_view column) {
    constexpr std::array<std::string_view, 6> Columns = {"atk", "param1", "param2", "param3", "param4", "param5"};
    auto found = std::ranges::find(Columns, column);
    if (found == Columns.end()) return {};
    return status.Values()[static_cast<size_t>(found - Columns.begin())];
}

}  // namespace engine_core::common_data
