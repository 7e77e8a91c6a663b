#include "engine_core/common_ui/skills/skill_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::SkillData;
using localizations::LocalizationManager;

COMPONENT(SkillIconUI)
COMPONENT(SkillReloadLabelUI, same, better, worse, other)
COMPONENT(SkillUI, icon, nameText, valueText, descriptionText, frame, lockCover, lockText, openingLock, keptMark,
          reloadLabel, labelBadge)
COMPONENT(SkillScrollItem, skillUI)
COMPONENT(SkillDetailScrollItem)
COMPONENT(SkillScroll)
COMPONENT(SkillListUI)
COMPONENT(SkillDetailScroll)

namespace {

std::string PictureOf(const SkillData& skill) {
    switch (skill.kind) {
        // All battle skills share one icon.
        case SkillData::Kind::Battle: return AddressableAddressGetter::GetBattleSkillIconSpriteAddress(1);
        case SkillData::Kind::ExerciseCard:
            return AddressableAddressGetter::GetExerciseCardImageSpriteAddress(skill.iconId);
        case SkillData::Kind::BoardItem:
            return AddressableAddressGetter::GetTrainingBoardItemIconSpriteAddress(skill.iconId);
        default: return AddressableAddressGetter::GetTrainingSkillIconSpriteAddress(skill.iconId);
    }
}

}  // namespace

Task<bool> SkillIconUI::SetDataAsync(SkillData skill, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(PictureOf(skill), std::move(token));
}

void SkillReloadLabelUI::Show(SkillData::Redraw redraw) {
    using enum SkillData::Redraw;
    for (auto [label, meaning] : {std::pair(same, Same), {better, Better}, {worse, Worse}, {other, Other}}) {
        label->SetActive(redraw == meaning);
    }
}

void SkillUI::SetData(const SkillData& skill, CancellationToken token) {
    if (nameText) nameText->SetText(skill.name);
    if (descriptionText) descriptionText->SetText(skill.description);
    if (valueText) {
        valueText->SetText(skill.isMaxLevel ? Format(Texts().ParamUnitAndFormat().MaxLevelFormat1(), skill.value)
                                            : skill.value);
        if (skill.IsNew()) valueText->SetText(Texts().CommonNoun().LabelBadgeNew());
        valueText->SetStyle(skill.isGain ? "skill-gain" : "skill-value");
    }
    if (frame) frame->SetStyle("skill-" + std::to_string(static_cast<int32_t>(skill.frame)));
    if (lockCover) {
        lockCover->SetActive(skill.IsLocked());
        if (valueText) valueText->Owner().SetActive(!skill.IsLocked());
    }
    if (lockText) lockText->SetText(Format(Texts().CommonMessage().UnlockAtLevel(), skill.unlockOwnerLevel));
    if (openingLock) {
        openingLock->SetActive(false);
        openingLock->SetActive(skill.isOpening);
    }
    if (keptMark) keptMark->SetActive(skill.isKept);
    if (reloadLabel) reloadLabel->Show(skill.redraw);
    if (labelBadge) {
        auto labels = List<LabelBadgeType>::Empty();
        if (skill.isActivating) labels.Add(LabelBadgeType::SelectedTrainingSkillIsActivating);
        if (skill.isBoost) labels.Add(LabelBadgeType::Boost);
        labelBadge->SetLabelBadge(labels);
    }
    if (icon) Detach(icon->SetDataAsync(skill, std::move(token)));
}

void SkillScrollItem::SetDataProtected(const SkillData& skill, CancellationToken rxToken) {
    skillUI->SetData(skill, std::move(rxToken));
}

}  // namespace engine_core::common_ui
