#pragma once

#include "engine_core/common_ui/community/user_npc_captain_icon_ui.h"
#include "engine_core/in_games/battle/battle_enums.h"

namespace engine_core::pages {

// The time that is left: "01:31" for 90.2 seconds.
class InGameBattleTimerUI : public Component {
public:
    Link<OrnTextUI> timerText;

    void UpdateTimerText(float elapsedSeconds, float timeLimitSeconds);
};

// A team: its player, and the club for which he plays.
struct InGameBattleUserInfo {
    int64_t iconMId = 0;
    std::string name;
    std::string guildName;
};

// Both players side by side. In trainings and against the game's own teams, the captain stands on the right.
class InGameBattleUserInfoUI : public Component {
public:
    Link<common_ui::UserIconUI> leftTeamUserIconUI;
    Link<OrnTextUI> leftTeamTitleText;
    Link<OrnTextUI> leftTeamNameText;
    // Hidden as long as no kind of battle shows clubs here.
    Link<SceneObject> leftTeamGuildObject;
    Link<OrnTextUI> leftTeamGuildNameText;
    Link<common_ui::UserIconUI> rightTeamUserIconUI;
    Maybe<common_ui::UserNpcCaptainIconUI> rightTeamUserNpcCaptainIconUI;
    Link<OrnTextUI> rightTeamTitleText;
    Link<OrnTextUI> rightTeamNameText;
    Link<SceneObject> rightTeamGuildObject;
    Link<OrnTextUI> rightTeamGuildNameText;

    Task<> InitializeUserInfoAsync(InGameBattleUserInfo left, InGameBattleUserInfo right,
                                   int64_t rightCaptainCharacterMId, in_games::InGameSingleBattleCauseType cause,
                                   CancellationToken token);
};

}  // namespace engine_core::pages
