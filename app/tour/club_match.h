#pragma once

#include <memory>

#include "engine_core/networking/records/reserve_formations.h"
#include "platform/tasks/task.h"

namespace app {

// A match of a club, which the player joins for it: the newest one with a goal for each side in the first half, or else
// the newest. None on a season's first morning.
platform::Task<std::shared_ptr<const engine_core::networking::BattleReserveFormationMatchInfo>> FindClubMatch();

}  // namespace app
