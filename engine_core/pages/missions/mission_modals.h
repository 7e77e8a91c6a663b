#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/time_left_ui.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/missions/mission_lists.h"
#include "engine_core/pages/missions/mission_windows.h"

namespace engine_core::pages {

class MissionSelectionModal : public common_ui::ModalBase<MissionSelectionModal> {
protected:
    Task<> OnPreOpen() override;
    Task<> OnClosed() override;

private:
    using Tab = common_data::MissionTabType;

    void Show(Tab tab);
    void Refresh();
    Task<DateTime> FetchNewRound(CancellationToken token);

    Link<common_ui::CommonToggle> dailyTab;
    Link<common_ui::CommonToggle> totalTab;
    Link<common_ui::CommonToggle> eventTab;
    Link<SceneObject> dailyBadge;
    Link<SceneObject> totalBadge;
    Link<SceneObject> eventBadge;
    Link<MissionScroll> missions;
    Link<MissionEventScroll> events;
    // The text that explains the present tab.
    Link<OrnTextUI> speakBalloonText;
    Link<common_ui::TimeLeftUI> timeLeft;
    Link<common_ui::CommonButton> receiveAllButton;
    Link<common_ui::CommonButton> closeButton;
    Tab current = Tab::Daily;
    DateTime newRound = DateTime::Max();
};

class MissionDetailModal : public common_ui::ModalBase<MissionDetailModal> {
protected:
    Task<> OnPreOpen() override;
    void OnOpened() override;
    Task<> OnClosed() override;

private:
    void Refresh();

    Link<OrnTextUI> titleText;
    Link<MissionEventBannerUI> banner;
    Link<MissionScroll> missions;
    Link<common_ui::CommonButton> receiveAllButton;
    Link<common_ui::CommonButton> closeButton;
};

}  // namespace engine_core::pages
