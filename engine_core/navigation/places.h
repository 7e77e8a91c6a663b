#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/task.h"

namespace engine_core {

// Tells the tutorial that the player has reached a place. Returns when he has done what it says there, and at once if
// it says nothing or there is no tutorial.
//
// Each page and each window is a place by the name of its class, and tells so by itself. A moment within one has a name
// of its own:
//
//     co_await ReachPlace("Dice", token);
Task<> ReachPlace(std::string place, CancellationToken token);

}  // namespace engine_core
