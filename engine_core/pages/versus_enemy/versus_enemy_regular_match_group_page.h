#pragma once

#include "engine_core/common_ui/energies/user_energy_ui.h"
#include "engine_core/common_ui/formations/team_power_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"

namespace engine_core::pages {

// One of the difficulties.
class VersusEnemyRegularMatchDetailScrollItem : public common_ui::ScrollItemBase<common_data::VersusEnemyMatchData> {
protected:
    void SetDataProtected(const Ref<common_data::VersusEnemyMatchData>& match, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonAddressableAssetImage> picture;
    Link<OrnTextUI> difficultyText;
    Link<OrnTextUI> recommendedTotalCombatPowerText;
};
class VersusEnemyRegularMatchDetailScroll
    : public common_ui::SelectablePoolScrollGridBase<VersusEnemyRegularMatchDetailScrollItem,
                                                     common_data::VersusEnemyMatchData> {};

// A team of the group, with the rewards for a victory.
struct VersusEnemyTeamRow {
    Ref<common_data::VersusEnemyMatchTeamData> team;
    List<common_data::RewardData> rewards;
    int64_t ownPower = 0;  // the power of the player's team; 0 without one
};
class VersusEnemyRegularMatchTeamDetailScrollItem : public common_ui::ScrollItemBase<VersusEnemyTeamRow> {
protected:
    void SetDataProtected(const VersusEnemyTeamRow& row, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> deckNameText;
    Link<OrnTextUI> subNameText;
    Link<common_ui::TeamPowerUI> deckCombatPower;
    Link<SceneObject> deckRarity;
    Link<OrnTextUI> deckRarityText;
    List<Link<common_ui::RewardIconUI>> rewardIconList;
};
class VersusEnemyRegularMatchTeamDetailScroll
    : public common_ui::SelectablePoolScrollGridBase<VersusEnemyRegularMatchTeamDetailScrollItem, VersusEnemyTeamRow> {
};

// The regular matches. The player chooses a difficulty, and sees its teams below.
class VersusEnemyRegularMatchGroupPage : public PageBase<VersusEnemyPageManager, VersusEnemyPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    void ShowTeams(const common_data::VersusEnemyMatchData& match);

    Link<VersusEnemyRegularMatchDetailScroll> matches;
    Link<VersusEnemyRegularMatchTeamDetailScroll> teams;
    Link<common_ui::UserEnergyUI> energyUI;
};

}  // namespace engine_core::pages
