#pragma once

#include "engine_core/common_ui/energies/user_energy_ui.h"
#include "engine_core/common_ui/growth/growth_effect_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/points/possession_point_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"

namespace engine_core::pages {

// A match of an event, with the player's result.
struct VersusEnemyEventMatchRow {
    Ref<common_data::VersusEnemyMatchTeamData> team;
    common_data::VersusEnemyMatchUserStatus status = common_data::VersusEnemyMatchUserStatus::New;
    Optional<common_data::RewardData> firstTimeReward;
    Optional<common_data::RewardData> eventReward;
    // Whether the last victory has just unlocked the match.
    bool isJustOpened = false;
    int64_t imageId = 0;
};
class VersusEnemyEventMatchDetailScrollItem : public common_ui::ScrollItemBase<VersusEnemyEventMatchRow> {
protected:
    void SetDataProtected(const VersusEnemyEventMatchRow& row, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonAddressableAssetImage> picture;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> subNameText;
    Link<OrnTextUI> combatPowerText;
    Link<common_ui::RewardIconUI> eventReward;
    Link<common_ui::RewardIconUI> firstTimeReward;
    Link<SceneObject> newBadge;
    Link<SceneObject> clearedBadge;
    Link<SceneObject> lockCover;
    // An animation that begins when the object is activated.
    Link<SceneObject> openingEffect;
};
class VersusEnemyEventMatchDetailScroll
    : public common_ui::SelectablePoolScrollGridBase<VersusEnemyEventMatchDetailScrollItem, VersusEnemyEventMatchRow> {
};

// The page of an event with its matches, its rewards, and the time that is left.
class VersusEnemyEventMatchGroupPage : public PageBase<VersusEnemyPageManager, VersusEnemyPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    Task<> TellHowToPlay(CancellationToken token);
    Task<> Celebrate(CancellationToken token);
    void ShowMatches(const List<int64_t>& beatenTeams);

    Link<common_ui::CommonAddressableAssetImage> banner;
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> descriptionText;
    Link<OrnTextUI> scheduleText;
    Link<OrnTextUI> remainText;
    Link<common_ui::PossessionPointUI> points;
    Link<common_ui::CommonButton> pointsButton;
    Link<VersusEnemyEventMatchDetailScroll> scroll;
    Link<common_ui::CommonButton> boostTargetButton;
    Link<common_ui::CommonButton> exchangeButton;
    Link<common_ui::CommonButton> howToPlayButton;
    Link<SceneObject> completeBadge;
    Link<common_ui::GrowthEffectUI> completeEffect;
    Link<common_ui::UserEnergyUI> energyUI;

    bool isJustComplete = false;
    bool hasNextFloorOpened = false;
};

}  // namespace engine_core::pages
