#pragma once

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/in_games/battle/recorded_battle.h"

namespace tools::debug {

using namespace engine_core;

// From the home page into a friendly match that no server knows. It ends as `ForceBattleResult` wants it, unless
// somebody swipes.
void StartFriendlyMatch();

// Chances with which the player's match ends so; among a hundred the input's own without any.
int64_t FindSeed(const networking::BattleV2ClientData& input, in_games::BattleResultType result);

}  // namespace tools::debug
