#include "engine_core/save_data/sort_filter_save_data.h"

namespace engine_core::save_data {
namespace {

template <class Entry, class Usage>
auto& FindOrAdd(List<Entry>& entries, Usage usage) {
    if (usage == Usage::None) {
        static Entry unsaved;
        unsaved = {};
        return unsaved.Value;
    }
    if (Entry* found = entries.Find(&Entry::Key, usage)) return found->Value;
    return entries.emplace_back(Entry{usage, {}}).Value;
}

}  // namespace

PlainCharacterSortFilterData& SortFilterLocalSaveData::GetSortFilterData(PlainCharacterSortFilterUsageType usageType) {
    return FindOrAdd(plainCharacterList, usageType);
}

TrainedCharacterSortFilterData& SortFilterLocalSaveData::GetSortFilterData(
    TrainedCharacterSortFilterUsageType usageType) {
    return FindOrAdd(trainedCharacterList, usageType);
}

SceneCardSortFilterData& SortFilterLocalSaveData::GetSortFilterData(SceneCardSortFilterUsageType usageType) {
    return FindOrAdd(sceneCardSortFilterList, usageType);
}

AssistEquipmentSortFilterData& SortFilterLocalSaveData::GetSortFilterData(
    AssistEquipmentSortFilterUsageType usageType) {
    return FindOrAdd(assistEquipmentList, usageType);
}

}  // namespace engine_core::save_data
