#pragma once

#include "engine_core/common_ui/community/user_npc_captain_icon_ui.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "platform/ui/slider.h"

namespace engine_core::in_games {
class BattlePlayerModel;
}

// Parts that several pages with results share.
namespace engine_core::pages {

// The picture for a victory, a defeat or a draw.
class InGameBattleResultTypeImageUI : public common_ui::CancellableImageBase {
public:
    Task<> SetDataAsync(in_games::BattleResultType resultType);
};

// A number of points, with a bar if they are a part of a whole.
class InGameBattleResultPointUI : public Component {
public:
    Link<OrnTextUI> pointText;
    Maybe<Slider> pointSlider;

    void SetData(const std::string& valueWithUnit, float share);
    void SetData(int64_t value);
};

// A team with its leader and his points. If the view has an icon for the captain, it shows the opponent's team.
class InGameBattleResultTeamOverviewUI : public Component {
public:
    Link<common_ui::UserIconUI> userIconUI;
    Maybe<common_ui::UserNpcCaptainIconUI> userNpcCaptainIconUI;
    Link<OrnTextUI> userNameText;
    Link<OrnTextUI> teamContributionPointText;
    Link<OrnTextUI> userTeamTitleText;

    // Shows a team. One of the game's own teams is represented by a character.
    Task<> SetDataAsync(Ref<in_games::BattlePlayerModel> player, int64_t teamContributionPoint, int64_t characterMId,
                        bool isNpcCharacter, CancellationToken token);
};

}  // namespace engine_core::pages
