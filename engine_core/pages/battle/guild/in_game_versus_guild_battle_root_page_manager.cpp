#include "engine_core/pages/battle/guild/in_game_versus_guild_battle_root_page_manager.h"

#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameVersusGuildBattleRootPageManager)

}  // namespace engine_core::pages
