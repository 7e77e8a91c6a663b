#pragma once

#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/scene_cards/exercise_card_list_ui.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/common_ui/skills/skill_windows.h"

namespace engine_core::common_ui {

class SkillDetailModal : public ModalBase<SkillDetailModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<OrnTextUI> titleText;
    Link<SkillUI> skillUI;
    Link<ExerciseCardListUI> exerciseCards;
    Link<CommonButton> closeButton;
};

class SpecialSkillDescriptionModal : public ModalBase<SpecialSkillDescriptionModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<OrnTextUI> descriptionText;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
