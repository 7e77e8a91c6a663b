#pragma once

#include "engine_core/pages/battle/stage/score_digits.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/animation/tween.h"

namespace engine_core::pages {

// Both teams, the score and the time that is left: the player's team on the left.
class InGameBattleHeaderUI : public Component {
public:
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> enemyNameText;
    Link<ScoreDigits> playerScore;
    Link<ScoreDigits> enemyScore;
    Link<OrnTextUI> minuteText;
    Link<Image> clockImage;
    // Pulses while the player's team is about to lose.
    Link<Image> alertImage;

    void ShowTeams();
    // The score of the present segment, by side.
    void SetScore(const List<int32_t>& score);
    // The time since the battle began, in its own seconds.
    void SetElapsedTime(float elapsedTime);

private:
    void UpdateAlert();

    int32_t shownPlayerScore = 0;
    int32_t shownEnemyScore = 0;
    float shownTime = 0;
    Ref<Tween> alert;
};

}  // namespace engine_core::pages
