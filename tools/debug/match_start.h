#pragma once

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/in_games/battle/recorded_battle.h"

namespace tools::debug {

using namespace engine_core;

// Starts a friendly match from the home page. The server knows nothing of it. It ends as `ForceBattleResult` says,
// unless the tester swipes.
void StartFriendlyMatch();

// Finds a seed with which the player's match has this result. If none of a hundred has it, the input's own.
int64_t FindSeed(const networking::BattleV2ClientData& input, in_games::BattleResultType result);

}  // namespace tools::debug
