#include "engine_core/common_ui/skills/skill_modals.h"

#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::SkillData;
using localizations::LocalizationManager;

COMPONENT(SkillDetailModal, titleText, skillUI, closeButton)
COMPONENT(SpecialSkillDescriptionModal, descriptionText, closeButton)

Task<> SkillDetailModal::OnPreOpen() {
    const auto& texts = LocalizationManager::Instance().ModalTitleAndMessage();
    const SkillData& skill = Arguments().skill;
    titleText->SetText(skill.kind == SkillData::Kind::Battle ? texts.SkillDetailTitle()
                                                             : texts.TrainingAbilityDetail());
    skillUI->SetData(skill, DestroyToken());
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

Task<> ShowSkill(SkillData skill, CancellationToken token) {
    co_await Open<SkillDetailModal>({std::move(skill)}, std::move(token));
}

Task<> SpecialSkillDescriptionModal::OnPreOpen() {
    descriptionText->SetText(Arguments().description);
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

}  // namespace engine_core::common_ui
