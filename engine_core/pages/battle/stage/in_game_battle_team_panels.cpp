#include "engine_core/pages/battle/stage/in_game_battle_team_panels.h"

#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameBattleTimerUI, timerText)
COMPONENT(InGameBattleUserInfoUI, leftTeamUserIconUI, leftTeamTitleText, leftTeamNameText, leftTeamGuildObject,
          leftTeamGuildNameText, rightTeamUserIconUI, rightTeamUserNpcCaptainIconUI, rightTeamTitleText,
          rightTeamNameText, rightTeamGuildObject, rightTeamGuildNameText)

void InGameBattleTimerUI::UpdateTimerText(float elapsedSeconds, float timeLimitSeconds) {
    auto left = static_cast<int32_t>(std::ceil(std::max(timeLimitSeconds - elapsedSeconds, 0.0f)));
    timerText->SetPlainText(Format("{0:D2}:{1:D2}", left / 60, left % 60));
}

Task<> InGameBattleUserInfoUI::InitializeUserInfoAsync(InGameBattleUserInfo left, InGameBattleUserInfo right,
                                                       int64_t rightCaptainCharacterMId,
                                                       in_games::InGameSingleBattleCauseType cause,
                                                       CancellationToken token) {
    using in_games::InGameSingleBattleCauseType;
    bool hasCaptain = rightTeamUserNpcCaptainIconUI && (cause == InGameSingleBattleCauseType::InTraining ||
                                                        cause == InGameSingleBattleCauseType::VersusEnemy);
    if (rightTeamUserNpcCaptainIconUI) rightTeamUserNpcCaptainIconUI->Owner().SetActive(hasCaptain);
    rightTeamUserIconUI->Owner().SetActive(!hasCaptain);
    leftTeamNameText->SetPlainText(left.name);
    leftTeamGuildNameText->SetPlainText(left.guildName);
    leftTeamGuildObject->SetActive(false);
    rightTeamNameText->SetPlainText(right.name);
    rightTeamGuildNameText->SetPlainText(right.guildName);
    rightTeamGuildObject->SetActive(false);
    co_await leftTeamUserIconUI->SetDataAsync(left.iconMId, token);
    if (hasCaptain) {
        co_await rightTeamUserNpcCaptainIconUI->SetDataAsync(rightCaptainCharacterMId, token);
    } else {
        co_await rightTeamUserIconUI->SetDataAsync(right.iconMId, token);
    }
}

}  // namespace engine_core::pages
