#include "engine_core/pages/battle/in_game_single_battle_root_page_manager.h"

#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameSingleBattleRootPageManager)

}  // namespace engine_core::pages
