#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/save_data/sort_filter_save_data.h"

// Windows in which the player chooses how a list is sorted and filtered. They save his choice, and return true if he
// has made one. Each list has its own settings, according to its usage.
namespace engine_core::common_ui {

template <class TUsage>
struct SortFilterModalArgs {
    using Usage = TUsage;
    TUsage usageType = {};
};

WINDOW(PlainCharacterSortFilter, SortFilterModalArgs<save_data::PlainCharacterSortFilterUsageType>, bool)
WINDOW(TrainedCharacterSortFilter, SortFilterModalArgs<save_data::TrainedCharacterSortFilterUsageType>, bool)
WINDOW(SceneCardSortFilter, SortFilterModalArgs<save_data::SceneCardSortFilterUsageType>, bool)
WINDOW(AssistEquipmentSortFilter, SortFilterModalArgs<save_data::AssistEquipmentSortFilterUsageType>, bool)
// Lets the player choose the kinds of equipment that he wants to sell together.
WINDOW(AssistEquipmentBulkSellFilter, SortFilterModalArgs<save_data::AssistEquipmentSortFilterUsageType>, bool)
WINDOW(TrainingRewardBattleSkillsSortFilter, NoArguments, bool)

// Opens the window for a list with this usage.
Task<bool> ChooseSortAndFilter(save_data::PlainCharacterSortFilterUsageType usage, CancellationToken token);
Task<bool> ChooseSortAndFilter(save_data::TrainedCharacterSortFilterUsageType usage, CancellationToken token);
Task<bool> ChooseSortAndFilter(save_data::SceneCardSortFilterUsageType usage, CancellationToken token);
Task<bool> ChooseSortAndFilter(save_data::AssistEquipmentSortFilterUsageType usage, CancellationToken token);

// The text for an empty list: either the player has nothing of this kind, or his filter excludes everything.
std::string EmptyListText(save_data::PlainCharacterSortFilterUsageType usage, bool hasAny);
std::string EmptyListText(save_data::TrainedCharacterSortFilterUsageType usage, bool hasAny);
std::string EmptyListText(save_data::SceneCardSortFilterUsageType usage, bool hasAny);
std::string EmptyListText(save_data::AssistEquipmentSortFilterUsageType usage, bool hasAny);

}  // namespace engine_core::common_ui
