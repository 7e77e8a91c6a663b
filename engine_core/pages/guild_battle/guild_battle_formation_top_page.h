#pragma once

#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/common_ui/formations/team_links_ui.h"
#include "engine_core/common_ui/formations/team_power_ui.h"
#include "engine_core/pages/guild_battle/common_team_editor.h"
#include "engine_core/pages/guild_battle/guild_battle_pages.h"

namespace engine_core::pages {

// The common team for the guild's next match. Each member sends some of his own characters. Managers can move
// everybody's, and choose how the team plays.
class GuildBattleFormationTopPage : public PageBase<GuildBattlePageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Task<DateTime> LookAgain(CancellationToken token);
    void Show(bool isChange);
    Task<> ChoosePlayer(int32_t place, CancellationToken token);
    Task<> Swap(std::pair<int32_t, int32_t> places, CancellationToken token);
    Task<> WithdrawAll(CancellationToken token);
    Task<> ChooseFormation(CancellationToken token);
    Task<> ChooseStrategy(CancellationToken token);
    Task<> ChooseKits(CancellationToken token);

    Link<common_ui::TeamPowerUI> combatPower;
    Link<OrnTextUI> registerCountText;
    Link<common_ui::CommonButton> registerResetButton;
    // Switches between the names of the characters and those of their owners.
    Link<common_ui::CommonButton> viewChangeButton;
    Link<common_ui::GuildBattleFormationDeckUI> pitch;
    Link<common_ui::TeamLinksUI> links;
    Link<OrnTextUI> benchCautionText;
    Link<SceneObject> managerTools;
    Link<common_ui::CommonButton> uniformButton;
    Link<common_ui::CommonButton> formationButton;
    Link<common_ui::CommonButton> strategyButton;
    Link<OrnTextUI> formationText;
    Link<OrnTextUI> strategyText;
    Link<OrnTextUI> planText;

    Ref<CommonTeamEditor> editor;
    bool showsUserNames = false;
};

}  // namespace engine_core::pages
