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
    // Hidden unless guilds play against each other.
    Link<common_ui::GuildEmblemImageUI> playerEmblem;
    Link<common_ui::GuildEmblemImageUI> enemyEmblem;
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> enemyNameText;
    Link<OrnTextUI> playerPowerText;
    Link<OrnTextUI> enemyPowerText;

    // Loads names and pictures. Nothing is visible before `PlayAsync`.
    Task<> PrepareAsync(CancellationToken token);
    Task<> PlayAsync(CancellationToken token);

private:
    // The animation's events call this.
    void Sound(std::string cue);
};

}  // namespace engine_core::pages
