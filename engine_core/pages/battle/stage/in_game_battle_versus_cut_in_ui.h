#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// Who meets whom: both teams with their best players.
class InGameBattleVersusCutInUI : public Component {
public:
    Link<common_ui::CommonAddressableAssetImage> playerPicture;
    Link<common_ui::CommonAddressableAssetImage> enemyPicture;
    // Only of guilds.
    Link<common_ui::GuildEmblemImageUI> playerEmblem;
    Link<common_ui::GuildEmblemImageUI> enemyEmblem;
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> enemyNameText;
    Link<OrnTextUI> playerPowerText;
    Link<OrnTextUI> enemyPowerText;

    Task<> ShowAsync(CancellationToken token);
};

}  // namespace engine_core::pages
