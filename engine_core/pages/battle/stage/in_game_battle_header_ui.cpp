#include "engine_core/pages/battle/stage/in_game_battle_header_ui.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;

COMPONENT(InGameBattleHeaderUI, playerNameText, enemyNameText, playerScore, enemyScore, minuteText, clockImage,
          alertImage)

void InGameBattleHeaderUI::ShowTeams() {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    playerNameText->SetPlainText(data.GetBattleTeamDisplayName(data.playerSide));
    enemyNameText->SetPlainText(data.GetBattleTeamDisplayName(data.enemySide));
}

void InGameBattleHeaderUI::SetScore(const List<int32_t>& score) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    auto show = [&](in_games::TeamSide side, ScoreDigits& digits) {
        int32_t goals = data.ToDisplayScore(side, score[static_cast<size_t>(side)]);
        digits.Show(goals);
        return goals;
    };
    shownPlayerScore = show(data.playerSide, *playerScore);
    shownEnemyScore = show(data.enemySide, *enemyScore);
    UpdateAlert();
}

void InGameBattleHeaderUI::SetElapsedTime(float elapsedTime) {
    const in_games::BattleConfig& config = BattleDataMediator::Instance().Config();
    shownTime = std::clamp(elapsedTime, 0.0f, config.battleTime);
    float share = shownTime / config.battleTime;
    clockImage->SetFillAmount(1 - share);
    minuteText->SetPlainText(
        Format("{0}'", static_cast<int32_t>(share * static_cast<float>(config.displayMatchMinutes))));
    UpdateAlert();
}

void InGameBattleHeaderUI::UpdateAlert() {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    const in_games::BattleConfig& config = data.Config();
    bool isLate = shownTime >= config.battleTime * 0.8f && shownPlayerScore < shownEnemyScore && data.isLastSegment;
    // Other matches end when a side has enough goals. Those between guilds go on to the end.
    bool isAlerted = isLate || (shownEnemyScore == config.requiredScore - 1 && !data.IsGvG());
    if (isAlerted == (alert && alert->IsActive())) return;
    alertImage->Owner().SetActive(isAlerted);
    if (!isAlerted) return alert->Kill();
    alertImage->SetAlpha(0);
    alert = tweens::Fade(*alertImage, 1, 1);
    alert->SetLoops(-1, LoopType::Yoyo);
}

}  // namespace engine_core::pages
