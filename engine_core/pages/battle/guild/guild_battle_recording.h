#pragma once

#include "engine_core/networking/records/reserve_formations.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Shows a match between guilds as it was recorded, or only how it ended. If it can't be played, the player is told so
// and stays where he is.
Task<> WatchGuildBattle(networking::BattleReserveFormationMatchInfo match, bool isSkipReplay, CancellationToken token);

}  // namespace engine_core::pages
