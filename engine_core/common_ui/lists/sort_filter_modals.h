#pragma once

#include "engine_core/common_ui/lists/sort_filter_modal_base.h"
#include "engine_core/common_ui/lists/sort_filter_windows.h"

namespace engine_core::common_ui {

// Windows for lists whose settings are stored for each usage.
template <class TWindow, class TSettings>
class ListSortFilterModal : public SortFilterModalBase<TWindow, TSettings> {
protected:
    TSettings& Saved() const final {
        return save_data::LocalSaveManager::SaveData().SortFilterSaveData.GetSortFilterData(
            this->Arguments().usageType);
    }
};

class PlainCharacterSortFilterModal
    : public ListSortFilterModal<PlainCharacterSortFilterModal, save_data::PlainCharacterSortFilterData> {
    List<ChoiceGroup> GroupsOf(save_data::PlainCharacterSortFilterData& settings) const override;
};
class TrainedCharacterSortFilterModal
    : public ListSortFilterModal<TrainedCharacterSortFilterModal, save_data::TrainedCharacterSortFilterData> {
    List<ChoiceGroup> GroupsOf(save_data::TrainedCharacterSortFilterData& settings) const override;
};
class SceneCardSortFilterModal
    : public ListSortFilterModal<SceneCardSortFilterModal, save_data::SceneCardSortFilterData> {
    List<ChoiceGroup> GroupsOf(save_data::SceneCardSortFilterData& settings) const override;
};
class AssistEquipmentSortFilterModal
    : public ListSortFilterModal<AssistEquipmentSortFilterModal, save_data::AssistEquipmentSortFilterData> {
    List<ChoiceGroup> GroupsOf(save_data::AssistEquipmentSortFilterData& settings) const override;
};
class AssistEquipmentBulkSellFilterModal
    : public ListSortFilterModal<AssistEquipmentBulkSellFilterModal, save_data::AssistEquipmentSortFilterData> {
    List<ChoiceGroup> GroupsOf(save_data::AssistEquipmentSortFilterData& settings) const override;
};

class TrainingRewardBattleSkillsSortFilterModal
    : public SortFilterModalBase<TrainingRewardBattleSkillsSortFilterModal,
                                 save_data::TrainingRewardBattleSkillSortFilterData> {
    save_data::TrainingRewardBattleSkillSortFilterData& Saved() const override;
    List<ChoiceGroup> GroupsOf(save_data::TrainingRewardBattleSkillSortFilterData& settings) const override;
};

}  // namespace engine_core::common_ui
