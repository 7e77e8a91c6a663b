#pragma once

#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/growth/growth_prices.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

class PlainCharacterLevelUpConfirmationModal : public ModalBase<PlainCharacterLevelUpConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Task<> LevelUp(CancellationToken token);

    Link<UserPlainCharacterIconUI> iconUI;
    Link<OrnTextUI> currentLevelText;
    Link<OrnTextUI> afterLevelText;
    Link<CharacterStatusUI> statusUI;
    // What he learns on the way.
    Link<OrnTextUI> skillText;
    Link<GrowthPriceList> prices;
    Link<CommonButton> cancelButton;
    Link<CommonButton> levelUpButton;
};

// Liberation raises the highest level, too.
class PlainCharacterLiberationLevelUpConfirmationModal
    : public ModalBase<PlainCharacterLiberationLevelUpConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Task<> LevelUp(CancellationToken token);

    Link<UserPlainCharacterIconUI> iconUI;
    Link<PlainCharacterRarityUI> rarityUI;
    Link<OrnTextUI> currentLevelText;
    Link<OrnTextUI> afterLevelText;
    Link<OrnTextUI> maxLevelText;
    Link<CharacterStatusUI> statusUI;
    Link<GrowthPriceList> prices;
    Link<CommonButton> cancelButton;
    Link<CommonButton> levelUpButton;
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
