#pragma once

#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/pages/battle/stage/score_digits.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::pages {

// Lies over the stage after a goal, and shows the scorer and the new score.
class InGameGoalEffectRoot : public Component {
public:
    Link<common_ui::CommonAddressableAssetImage> characterPicture;
    Link<OrnTextUI> characterNameText;
    Link<Image> plate;
    Link<Image> word;
    Link<ScoreDigits> playerScore;
    Link<ScoreDigits> enemyScore;

    // Returns when the new score has been shown long enough. It stays visible while the result is held.
    Task<ScopedHold> PlayAsync(in_games::BattleDigestLog goal, CancellationToken token);

private:
    ShownWhileHeld shown{*this};
};

}  // namespace engine_core::pages
