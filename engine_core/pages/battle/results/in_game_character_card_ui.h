#pragma once

#include "engine_core/common_ui/characters/trained_character_lists.h"
#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/pages/battle/battle_windows.h"

namespace engine_core::pages {

// One of the match's characters in the colour of his team: his place, his rank and his power, whether he is the
// captain, and in matches of clubs whose player he is and how he does.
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
