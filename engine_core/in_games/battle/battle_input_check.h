#pragma once

#include "engine_core/networking/records/battle/client_data.h"

namespace engine_core::in_games {

// Everything the rules rely on. Input that breaks it is an argument error whose parameter is the path of the field,
// such as "charaList[3].fbPosition.slotPosX": better no battle than one that fails or never ends.
void CheckBattleInput(const networking::BattleV2ClientData& input);
// The log tells what is wrong.
bool CanBePlayed(const networking::BattleV2ClientData& input);

}  // namespace engine_core::in_games
