/*
 * Declares the functions through which trained characters are identified, filtered and sorted,
 * without pulling in the character or save data headers.
 */
#pragma once

#include "engine_core/common_data/sort_filters/sorting.h"

namespace engine_core::save_data {
// The underlying type has to match the one in the definition, or the enum doesn't compile where
// both are visible.
enum class TrainedCharacterSortFilterUsageType : int32_t;
struct TrainedCharacterFilterData;
struct TrainedCharacterSortData;
}  // namespace engine_core::save_data

namespace engine_core::common_data {

class UserTrainedCharacterData;

// Sorts trained characters by the chosen key alone.
struct TrainedCharacterSorter {
    using Usage = save_data::TrainedCharacterSortFilterUsageType;
    static int64_t IdOf(const UserTrainedCharacterData& character);
    static bool Passes(const UserTrainedCharacterData& character, const save_data::TrainedCharacterFilterData& filter);
    static SortKeys KeysOf(const UserTrainedCharacterData& character, const save_data::TrainedCharacterSortData& sort);
};

}  // namespace engine_core::common_data
