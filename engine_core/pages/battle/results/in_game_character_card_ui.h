#pragma once

#include "engine_core/common_ui/characters/trained_character_lists.h"
#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/pages/battle/battle_windows.h"

namespace engine_core::pages {

// A card with a character of the match, in the color of his team. It shows his position, rank and power, and whether he
// is the captain. In matches between clubs it also shows his owner and his health.
class InGameCharacterCardUI : public Component {
public:
    Link<common_ui::UserTrainedCharacterIconUI> iconUI;
    Link<common_ui::GuildBattleHealthUI> healthUI;
    Link<SceneObject> captainIcon;
    Link<Image> baseImage;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> ownerText;

    void Show(const InGameStatsOfCharacter& player, CancellationToken token);
};

}  // namespace engine_core::pages
