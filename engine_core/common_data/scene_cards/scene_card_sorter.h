/*
 * Bundles stateless functions that identify, filter and rank a scene card.
 */
#pragma once

#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/sort_filters/sorting.h"

namespace engine_core::save_data {
// Declarations are enough here, since the header only names the enum and takes the structs by
// reference. The int32_t must match the enum's definition.
enum class SceneCardSortFilterUsageType : int32_t;
struct SceneCardFilterData;
struct SceneCardSortData;
}  // namespace engine_core::save_data

namespace engine_core::common_data {

struct SceneCardSorter {
    using Usage = save_data::SceneCardSortFilterUsageType;

    static int64_t IdOf(const UserSceneCardData& card) { return card.CharacterUId(); }
    static bool Passes(const UserSceneCardData& card, const save_data::SceneCardFilterData& filter);
    static SortKeys KeysOf(const UserSceneCardData& card, const save_data::SceneCardSortData& sort);
};

}  // namespace engine_core::common_data
