#include "engine_core/common_ui/modals/introductions.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/common_ui/training/training_scenario_ui.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/networking/records/prizes.h"

namespace engine_core::common_ui {

class TrainingScenarioDetailModal : public ModalBase<TrainingScenarioDetailModal> {
protected:
    Task<> OnPreOpen() override {
        const auto& scenario = Arguments().scenario;
        nameText->SetPlainText(scenario->Name());
        Detach(jacketUI->SetImageAsync(scenario->MId(), DestroyToken()));
        OnTap(scenarioDetailButton, [scenario](CancellationToken token) {
            return OpenScenarioDetailModalAsync(scenario->MId(), scenario->Name(), scenario->Descriptions(), token);
        });
        OnTap(trainingGoalButton, [scenario](CancellationToken token) {
            return Open<TrainingScenarioGoalDescriptionModal>({scenario}, token);
        });
        scenarioBoostButton->Owner().SetActive(!scenario->BoostSkills().IsEmpty());
        OnTap(scenarioBoostButton, [scenario](CancellationToken token) {
            return Open<TrainingScenarioBoostSkillListModal>({scenario}, token);
        });
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<OrnTextUI> nameText;
    Link<TrainingScenarioJacketUI> jacketUI;
    Link<CommonButton> scenarioDetailButton;
    Link<CommonButton> trainingGoalButton;
    Link<CommonButton> scenarioBoostButton;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingScenarioDetailModal, nameText, jacketUI, scenarioDetailButton, trainingGoalButton,
          scenarioBoostButton, closeButton)

class TrainingScenarioGoalDescriptionModal : public ModalBase<TrainingScenarioGoalDescriptionModal> {
protected:
    Task<> OnPreOpen() override {
        descriptionText->SetText(Arguments().scenario->GoalDescription());
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<OrnTextUI> descriptionText;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingScenarioGoalDescriptionModal, descriptionText, closeButton)

// A skill that only works in this scenario, and the card that has it.
struct ScenarioBoost {
    common_data::SkillData skill;
    common_data::RewardData owner;
};

class ScenarioBoostScrollItem : public ScrollItemBase<ScenarioBoost> {
public:
    Link<CommonButton> ownerButton;

protected:
    void SetDataProtected(const ScenarioBoost& boost, CancellationToken rxToken) override {
        skillUI->SetData(boost.skill, rxToken);
        ownerNameText->SetPlainText(boost.owner.name);
        Detach(ownerUI->LoadAndSettingViewAsync(boost.owner, rxToken));
    }

private:
    Link<SkillUI> skillUI;
    Link<RewardIconUI> ownerUI;
    Link<OrnTextUI> ownerNameText;
};
COMPONENT(ScenarioBoostScrollItem, ownerButton, skillUI, ownerUI, ownerNameText)

class ScenarioBoostScroll : public SelectablePoolScrollGridBase<ScenarioBoostScrollItem, ScenarioBoost> {};
COMPONENT(ScenarioBoostScroll)

class TrainingScenarioBoostSkillListModal : public ModalBase<TrainingScenarioBoostSkillListModal> {
protected:
    Task<> OnPreOpen() override {
        auto entries = List<ScenarioBoost>::Empty();
        for (const common_data::TrainingSkillData& skill : Arguments().scenario->BoostSkills()) {
            networking::PrizeJsonWrap card{.type = "chara"};
            card.args.mCharaId = skill.ownerMId;
            if (auto owner = common_data::RewardData::TryCreate(card)) entries.Add({skill.Display(), *owner});
        }
        boosts->SetItemDataList(entries);
        OnTap(boosts,
              [](const ScenarioBoost& boost, CancellationToken token) { return ShowSkill(boost.skill, token); });
        OnTapIn(boosts, &ScenarioBoostScrollItem::ownerButton, [](const ScenarioBoost& boost, CancellationToken token) {
            return ShowRewardDetail(boost.owner, token, {.alwaysShowsAptitude = true});
        });
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<ScenarioBoostScroll> boosts;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingScenarioBoostSkillListModal, boosts, closeButton)

class TrainingScenarioAdditionalRewardModal : public ModalBase<TrainingScenarioAdditionalRewardModal> {
protected:
    Task<> OnPreOpen() override {
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingScenarioAdditionalRewardModal, closeButton)

}  // namespace engine_core::common_ui
