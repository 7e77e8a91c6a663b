#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/in_games/battle/battle_character_model.h"

namespace engine_core::pages {

// The scene that the player wants to see again, by its number; none if he has only read.
using ReplayChoice = Optional<int32_t>;

// What everybody did in the match.
struct InGameStatsListModalArgs {};
WINDOW(InGameStatsList, InGameStatsListModalArgs, ReplayChoice)

// A character's goals and saves.
struct InGameSelectReplaySceneModalArgs {
    in_games::BattleCharacterRef character;
};
WINDOW(InGameSelectReplayScene, InGameSelectReplaySceneModalArgs, ReplayChoice)

}  // namespace engine_core::pages
