#include "engine_core/common_data/equipment/assist_equipment_sorter.h"

#include "engine_core/save_data/sort_filter_save_data.h"

namespace engine_core::common_data {

using save_data::AssistEquipmentSortPriorityType;

bool AssistEquipmentSorter::Passes(const UserAssistEquipmentData& equipment,
                                   const save_data::AssistEquipmentFilterData& filter) {
    const AssistEquipmentMasterWrapData& data = equipment.AssistEquipmentData();
    return Accepts(filter.TypeList, data.Type()) && Accepts(filter.RarityList, data.Rarity());
}

SortKeys AssistEquipmentSorter::KeysOf(const UserAssistEquipmentData& equipment,
                                       const save_data::AssistEquipmentSortData& sort) {
    const AssistEquipmentMasterWrapData& data = equipment.AssistEquipmentData();
    int64_t rarity = data.Rarity(), acquiredAt = equipment.AcquiredAt().Ticks(), chosen = rarity;
    if (sort.SortPriorityType == AssistEquipmentSortPriorityType::AcquisitionDate) chosen = acquiredAt;
    if (sort.SortPriorityType == AssistEquipmentSortPriorityType::SubSkillCount) {
        chosen = equipment.SubSkillMIds().Value().Count();
    }
    return {
        Ordered(chosen, sort.SortOrderType), Descending(data.Type()),       Descending(rarity), Descending(acquiredAt),
        equipment.AssistEquipmentMId(),      equipment.AssistEquipmentUId()};
}

}  // namespace engine_core::common_data
