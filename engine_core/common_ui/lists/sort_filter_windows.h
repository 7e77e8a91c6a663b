#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/save_data/sort_filter_save_data.h"

// Windows in which the player chooses how a list is sorted and filtered. They save what he chose and answer whether he
// did. Each list, by its usage, has its own choice.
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
// Which equipment is to be sold at once.
WINDOW(AssistEquipmentBulkSellFilter, SortFilterModalArgs<save_data::AssistEquipmentSortFilterUsageType>, bool)
WINDOW(TrainingRewardBattleSkillsSortFilter, NoArguments, bool)

// The window for a list.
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
