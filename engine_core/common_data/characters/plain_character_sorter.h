#pragma once

#include "engine_core/common_data/sort_filters/sorting.h"

namespace engine_core::save_data {
enum class PlainCharacterSortFilterUsageType : int32_t;
struct PlainCharacterFilterData;
struct PlainCharacterSortData;
}  // namespace engine_core::save_data

namespace engine_core::common_data {

class UserPlainCharacterData;

// Sorts and filters characters. Those that the player doesn't have come last in any order.
struct PlainCharacterSorter {
    using Usage = save_data::PlainCharacterSortFilterUsageType;

    static int64_t IdOf(const UserPlainCharacterData& character);
    static bool Passes(const UserPlainCharacterData& character, const save_data::PlainCharacterFilterData& filter);
    static SortKeys KeysOf(const UserPlainCharacterData& character, const save_data::PlainCharacterSortData& sort);
};

}  // namespace engine_core::common_data
