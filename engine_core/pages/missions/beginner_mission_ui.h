#pragma once

#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/taps.h"
#include "engine_core/networking/records/missions.h"

namespace engine_core::pages {

// What a new player does next: one mission of a chain after the other. A touch leads to where it is done, and collects
// its reward when it is.
class BeginnerMissionUI : public Component, public common_ui::TapTarget {
public:
    // Gone without a mission.
    void Show(networking::MissionUserAndGuild mission);

private:
    Task<> AnswerTouch(CancellationToken token);

    Link<OrnTextUI> titleText;
    Link<OrnTextUI> stateText;
    Link<common_ui::RewardIconUI> rewardIcon;
    Link<common_ui::CommonButton> button;
    networking::MissionUserAndGuild shown;
};

}  // namespace engine_core::pages
