#pragma once

#include <memory>

#include "engine_core/networking/records/reserve_formations.h"
#include "platform/tasks/task.h"

namespace app {

// Finds a match of a club, and joins that club for it: the newest match with a goal for each side in the first half, or
// else the newest of all. Null on a season's first morning.
platform::Task<std::shared_ptr<const engine_core::networking::BattleReserveFormationMatchInfo>> FindClubMatch();

}  // namespace app
