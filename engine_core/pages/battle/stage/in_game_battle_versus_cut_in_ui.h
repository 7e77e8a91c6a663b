#pragma once

#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {
class UITransitionAnimator;
}

namespace engine_core::pages {

// Both teams with their best players, who rush in from their sides.
class InGameBattleVersusCutInUI : public Component {
public:
    Link<common_ui::CharacterPortrayalUI> leftCharacterPortrayalUI;
    Link<common_ui::CharacterPortrayalUI> rightCharacterPortrayalUI;
    // Only of guilds.
    Link<common_ui::GuildEmblemImageUI> playerEmblem;
    Link<common_ui::GuildEmblemImageUI> enemyEmblem;
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> enemyNameText;
    Link<OrnTextUI> playerPowerText;
    Link<OrnTextUI> enemyPowerText;

    // Out of sight until it plays.
    Task<> PrepareAsync(CancellationToken token);
    Task<> PlayAsync(CancellationToken token);

private:
    // For the animation.
    void Sound(std::string cue);
};

}  // namespace engine_core::pages
