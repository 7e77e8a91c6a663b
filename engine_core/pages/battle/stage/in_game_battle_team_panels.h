#pragma once

#include "engine_core/common_ui/community/user_npc_captain_icon_ui.h"
#include "engine_core/in_games/battle/battle_enums.h"

namespace engine_core::pages {

// How long the battle still lasts: "01:31" for 90.2 seconds.
class InGameBattleTimerUI : public Component {
public:
    Link<OrnTextUI> timerText;

    void UpdateTimerText(float elapsedSeconds, float timeLimitSeconds);
};

// One of both teams: who plays, in the name of which club.
struct InGameBattleUserInfo {
    int64_t iconMId = 0;
    std::string name;
    std::string guildName;
};

// Both players beside each other. Against teams of the game, and in trainings, a captain stands on the right.
class InGameBattleUserInfoUI : public Component {
public:
    Link<common_ui::UserIconUI> leftTeamUserIconUI;
    Link<OrnTextUI> leftTeamTitleText;
    Link<OrnTextUI> leftTeamNameText;
    // Hidden, until a battle shows clubs.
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
