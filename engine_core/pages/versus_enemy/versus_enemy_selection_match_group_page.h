#pragma once

#include "engine_core/common_ui/badges/taking_turns.h"
#include "engine_core/common_ui/controls/time_left_ui.h"
#include "engine_core/common_ui/energies/user_energy_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"

namespace engine_core::pages {

// A group of matches with its banner.
class VersusEnemyTopScrollItem : public common_ui::ScrollItemBase<common_data::VersusEnemyMatchGroupData> {
protected:
    void SetDataProtected(const Ref<common_data::VersusEnemyMatchGroupData>& group, CancellationToken rxToken) override;

private:
    void ShowBalloons(const common_data::VersusEnemyMatchGroupData& group);

    Link<common_ui::CommonAddressableAssetImage> banner;
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> descriptionText;
    Link<OrnTextUI> scheduleText;
    // Balloons that take turns: the number of matches that are left today, how many of them are free, and which rewards
    // are increased now.
    Link<common_ui::TakingTurns> balloons;
    Link<OrnTextUI> remainText;
    Link<OrnTextUI> freeText;
    Link<common_ui::TimeLeftUI> boostTimeLeft;
    Link<SceneObject> notificationBadge;
    Link<SceneObject> completeBadge;
    Link<SceneObject> coverObject;
    Link<OrnTextUI> coverText;
};
class VersusEnemyMatchGroupScroll
    : public common_ui::SelectablePoolScrollGridBase<VersusEnemyTopScrollItem, common_data::VersusEnemyMatchGroupData> {
};

// The list of all groups that are open.
class VersusEnemySelectionMatchGroupPage : public PageBase<VersusEnemyPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Link<VersusEnemyMatchGroupScroll> scroll;
    Link<common_ui::UserEnergyUI> regularEnergyUI;
    Link<common_ui::UserEnergyUI> eventEnergyUI;
};

}  // namespace engine_core::pages
