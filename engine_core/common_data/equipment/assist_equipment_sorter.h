#pragma once

#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/sort_filters/sorting.h"

namespace engine_core::save_data {
enum class AssistEquipmentSortFilterUsageType : int32_t;
struct AssistEquipmentFilterData;
struct AssistEquipmentSortData;
}  // namespace engine_core::save_data

namespace engine_core::common_data {

struct AssistEquipmentSorter {
    using Usage = save_data::AssistEquipmentSortFilterUsageType;

    static int64_t IdOf(const UserAssistEquipmentData& equipment) { return equipment.AssistEquipmentUId(); }
    static bool Passes(const UserAssistEquipmentData& equipment, const save_data::AssistEquipmentFilterData& filter);
    static SortKeys KeysOf(const UserAssistEquipmentData& equipment, const save_data::AssistEquipmentSortData& sort);
};

}  // namespace engine_core::common_data
