#pragma once

#include "engine_core/networking/records/battle/client_data.h"

namespace engine_core::in_games {

// Checks everything on which the rules rely. Invalid input throws an argument error with the path of the member, such
// as "charaList[3].fbPosition.slotPosX". Otherwise the battle could fail or never end.
void CheckBattleInput(const networking::BattleV2ClientData& input);
// Whether the input is valid. If not, this logs what is wrong.
bool CanBePlayed(const networking::BattleV2ClientData& input);

}  // namespace engine_core::in_games
