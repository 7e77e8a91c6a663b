#pragma once

#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_ui/formations/formation_deck_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/selectable_list_ui_base.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"

namespace engine_core::pages {

// One of the player's teams, as it would play.
class FormationTeamConfirmScrollItem : public common_ui::ScrollItemBase<common_data::UserFormationDeckData> {
protected:
    void SetDataProtected(const Ref<common_data::UserFormationDeckData>& deck, CancellationToken rxToken) override;

private:
    Link<common_ui::FormationDeckUI> formationDeckUI;
};
class FormationTeamConfirmScroll : public common_ui::SelectablePoolScrollGridBase<FormationTeamConfirmScrollItem,
                                                                                  common_data::UserFormationDeckData> {
};

class PrizeJsonScrollItem : public common_ui::ScrollItemBase<common_data::RewardData> {
protected:
    void SetDataProtected(const common_data::RewardData& reward, CancellationToken rxToken) override;

private:
    Link<common_ui::RewardIconUI> icon;
};
class PrizeJsonScroll : public common_ui::SelectablePoolScrollGridBase<PrizeJsonScrollItem, common_data::RewardData> {};

// The last look before a match: both teams, what a victory brings and what it costs.
class FormationTeamConfirmPage : public PageBase<VersusEnemyPageManager, VersusEnemyPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Ref<common_data::UserFormationDeckData> ShownDeck() const;
    void ShowDeck();
    void ShowEnemy(bool isEnemy);
    void ShowCost();
    Task<> StartMatch(CancellationToken token);

    bool showsEnemy = false;

    Link<OrnTextUI> myNameText;
    Link<OrnTextUI> myPowerText;
    Link<OrnTextUI> enemyNameText;
    Link<OrnTextUI> enemyPowerText;
    Link<FormationTeamConfirmScroll> decks;
    Link<common_ui::FormationDeckUI> enemyFormationUI;
    Link<common_ui::CommonButton> switchDeckButton;
    Link<OrnTextUI> switchDeckText;
    Link<common_ui::CommonButton> teamEditButton;
    Link<PrizeJsonScroll> rewards;
    Link<common_ui::CommonButton> boostButton;
    Link<OrnTextUI> costText;
    Link<common_ui::CommonToggle> battleSkipToggle;
    Link<common_ui::CommonButton> startButton;
};

}  // namespace engine_core::pages
