#pragma once

#include "engine_core/common_ui/growth/growth_modal_base.h"
#include "engine_core/common_ui/modals/detail_modal_base.h"
#include "engine_core/common_ui/scene_cards/exercise_card_list_ui.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "engine_core/common_ui/scene_cards/scene_card_windows.h"
#include "engine_core/common_ui/skills/skill_groups.h"

namespace engine_core::common_ui {

// All details about a scene card.
class UserSceneCardDetailModal : public DetailModalBase<UserSceneCardDetailModal, common_data::UserSceneCardData> {
protected:
    Task<> OnPreOpen() override;
    Task<> SetDataAsync(Ref<common_data::UserSceneCardData> data, CancellationToken token) override;

private:
    Link<SceneCardLargeImageUI> cardImage;
    Link<SceneCardIconUI> iconUI;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> levelText;
    Link<OrnTextUI> descriptionText;
    Link<CommonButton> descriptionButton;
    Link<SkillGroupScroll> trainingPowers;
    Link<ExerciseCardListUI> exerciseCards;
    Link<CommonButton> closeButton;
    // A button on the picture that shows the card in full size.
    Link<CommonButton> expansionButton;
    Link<CommonButton> growthButton;
};

class SceneCardLevelUpConfirmationModal : public GrowthModalBase<SceneCardLevelUpConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<UserSceneCardIconUI> iconUI;
    Link<SkillScroll> skills;
};

class SceneCardLiberationLevelUpConfirmationModal
    : public GrowthModalBase<SceneCardLiberationLevelUpConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<UserSceneCardIconUI> iconUI;
    Link<OrnTextUI> maxLevelText;
};

}  // namespace engine_core::common_ui
