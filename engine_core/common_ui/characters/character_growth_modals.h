#pragma once

#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/growth/growth_modal_base.h"
#include "engine_core/common_ui/skills/skill_ui.h"

namespace engine_core::common_ui {

class PlainCharacterLevelUpConfirmationModal : public GrowthModalBase<PlainCharacterLevelUpConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<UserPlainCharacterIconUI> iconUI;
    Link<CharacterStatusUI> statusUI;
    Link<CharacterStatusUI> growthRateUI;
    // Skills that the character learns with the chosen level.
    Link<SkillScroll> newPowers;
};

class PlainCharacterLiberationLevelUpConfirmationModal
    : public GrowthModalBase<PlainCharacterLiberationLevelUpConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<UserPlainCharacterIconUI> iconUI;
    Link<PlainCharacterRarityUI> rarityUI;
    Link<OrnTextUI> maxLevelText;
    Link<CharacterStatusUI> statusUI;
};

class UserPlainCharacterLiberationConfirmationModal : public ModalBase<UserPlainCharacterLiberationConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<PlainCharacterIconUI> iconUI;
    Link<OrnTextUI> nameText;
    Link<GrowthPriceList> prices;
    Link<CommonButton> cancelButton;
    Link<CommonButton> liberateButton;
};

}  // namespace engine_core::common_ui
