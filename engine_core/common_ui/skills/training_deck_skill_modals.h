#pragma once

#include "engine_core/common_data/skills/training_reward_skills.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/link_skills/link_skill_lists.h"
#include "engine_core/common_ui/lists/sort_filter_panel_ui.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/skills/skill_groups.h"
#include "engine_core/common_ui/skills/training_deck_skill_windows.h"

namespace engine_core::common_ui {

struct TrainingRewardSkillRow : Object {
    TrainingRewardSkillRow(common_data::TrainingRewardBattleSkill reward, bool isChecked)
        : reward(std::move(reward)), isChecked(isChecked) {}

    const common_data::TrainingRewardBattleSkill reward;
    Property<bool> isChecked;
};
class TrainingRewardSkillItem : public ScrollItemBase<TrainingRewardSkillRow> {
protected:
    void SetDataProtected(const Ref<TrainingRewardSkillRow>& row, CancellationToken rxToken) override;

private:
    Link<SkillUI> skillUI;
    Link<CommonToggle> checkToggle;
};
class TrainingRewardSkillScroll : public SelectablePoolScrollGridBase<TrainingRewardSkillItem, TrainingRewardSkillRow> {
};

class TrainingRewardBattleSkillsModal : public ModalBase<TrainingRewardBattleSkillsModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void Arrange();
    Task<> ChooseSort(CancellationToken token);
    void CheckAll(bool isChecked);
    void KeepChecked();

    Link<TrainingRewardSkillScroll> acquirableSkills;
    Link<TrainingRewardSkillScroll> otherSkills;
    Link<SortFilterPanelUI> sortFilterPanelUI;
    Link<CommonButton> allSelectButton;
    Link<CommonButton> allResetButton;
    Link<CommonButton> closeButton;

    List<Ref<TrainingRewardSkillRow>> rows = List<Ref<TrainingRewardSkillRow>>::Empty();
    // Marked skills that this trainee can't learn. They aren't shown, and stay marked.
    List<int64_t> wantedForOthers = List<int64_t>::Empty();
};

class OwnedTrainingSkillListInDeckModal : public ModalBase<OwnedTrainingSkillListInDeckModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<SkillGroupScroll> characterSkills;
    Link<SkillGroupScroll> sceneCardSkills;
    Link<SkillGroupScroll> equipmentSkills;
    Link<CommonButton> closeButton;
};

class OwnedTrainingLinkSkillListInDeckModal : public ModalBase<OwnedTrainingLinkSkillListInDeckModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void Refresh(bool staysInPlace = false);
    Task<> ShowLink(common_data::LinkSkill skill, CancellationToken token);

    Link<CommonToggle> trainingLinksTab;
    Link<CommonToggle> collectionsTab;
    Link<CommonToggle> activeTab;
    Link<OrnTextUI> activeTabText;
    Link<CommonToggle> allTab;
    Link<CommonToggle> totalTab;
    Link<LinkSkillScroll> links;
    Link<SkillScroll> totals;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
