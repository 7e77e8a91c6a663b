#include "engine_core/common_ui/skills/skill_modals.h"

#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::OwnedExerciseCardData;
using common_data::SkillData;
using localizations::LocalizationManager;

COMPONENT(SkillDetailModal, titleText, skillUI, exerciseCards, closeButton)
COMPONENT(SpecialSkillDescriptionModal, descriptionText, closeButton)

namespace {

std::string TitleFor(SkillData::Kind kind) {
    switch (kind) {
        case SkillData::Kind::Battle: return Texts().ModalTitleAndMessage().SkillDetailTitle();
        case SkillData::Kind::ExerciseCard: return Texts().Button().ExerciseCard();
        case SkillData::Kind::BoardItem: return Texts().Button().TrainingBoardItem();
        default: return Texts().ModalTitleAndMessage().TrainingAbilityDetail();
    }
}

}  // namespace

Task<> SkillDetailModal::OnPreOpen() {
    const SkillData& skill = Arguments().skill;
    titleText->SetText(TitleFor(skill.kind));
    skillUI->SetData(skill, DestroyToken());
    auto cards = List<Ref<OwnedExerciseCardData>>::Empty();
    for (int64_t id : skill.exerciseCardMIds) {
        if (!OwnedExerciseCardData::CanWrap(id)) continue;
        cards.Add(New<OwnedExerciseCardData>(id, skill.exerciseCardOwnerMId, skill.unlockOwnerLevel));
    }
    exerciseCards->Owner().SetActive(!cards.IsEmpty());
    exerciseCards->Show(cards);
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
