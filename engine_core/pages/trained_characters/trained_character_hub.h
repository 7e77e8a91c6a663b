#pragma once

#include "engine_core/common_ui/characters/trained_character_lists.h"
#include "engine_core/common_ui/formations/formation_deck_ui.h"
#include "engine_core/common_ui/formations/team_power_ui.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"

namespace engine_core::pages {

// The section for trained characters, for their teams, and for the kits of these.
class TrainedCharacterHubPageManager
    : public ChildPageManagerBase<FunctionHubPageManager, TrainedCharacterHubPageType> {
protected:
    std::string GetPagePrefabAddress(TrainedCharacterHubPageType page) const override;
};

class TrainedCharacterHubTopPage : public PageBase<TrainedCharacterHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Task<> EditClubTeam(CancellationToken token);
    void ShowStrongest();
    void ShowTeam();

    Link<common_ui::CommonButton> inventoryButton;
    Link<common_ui::CommonButton> versusEnemyDeckEditButton;
    Link<common_ui::CommonButton> versusGuildDeckEditButton;
    Link<OrnTextUI> versusGuildDeckEditButtonLockText;
    // News on the buttons that lead on.
    Link<OrnTextUI> possessionCountText;
    List<Link<common_ui::UserTrainedCharacterIconUI>> strongestIcons;
    Link<common_ui::FormationDotsUI> teamDots;
    Link<common_ui::TeamPowerUI> teamPower;
};

}  // namespace engine_core::pages
