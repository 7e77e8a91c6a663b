#pragma once

#include "engine_core/common_ui/community/user_npc_captain_icon_ui.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "platform/ui/slider.h"

namespace engine_core::in_games {
class BattlePlayerModel;
}

// Parts of pages with results.
namespace engine_core::pages {

// Victory, defeat or a draw.
class InGameBattleResultTypeImageUI : public common_ui::CancellableImageBase {
public:
    Task<> SetDataAsync(in_games::BattleResultType resultType);
};

// A number of points. If they are a share of something, there is a bar.
class InGameBattleResultPointUI : public Component {
public:
    Link<OrnTextUI> pointText;
    Maybe<Slider> pointSlider;

    void SetData(const std::string& valueWithUnit, float share);
    void SetData(int64_t value);
};

// A team: who leads it, and what he has earned for it. The one that has a captain's icon is the opponent's.
class InGameBattleResultTeamOverviewUI : public Component {
public:
    Link<common_ui::UserIconUI> userIconUI;
    Maybe<common_ui::UserNpcCaptainIconUI> userNpcCaptainIconUI;
    Link<OrnTextUI> userNameText;
    Link<OrnTextUI> teamContributionPointText;
    Link<OrnTextUI> userTeamTitleText;

    // The character stands for a team of the game's own.
    Task<> SetDataAsync(Ref<in_games::BattlePlayerModel> player, int64_t teamContributionPoint, int64_t characterMId,
                        bool isNpcCharacter, CancellationToken token);
};

}  // namespace engine_core::pages
