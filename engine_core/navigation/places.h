#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/task.h"

namespace engine_core {

// Tells the tutorial that the player has reached a place. If the tutorial has something to say there, this returns when
// the player has followed it, and otherwise at once.
//
// Every page and every window reports itself as a place, with the name of its class. A moment within a page has a name
// of its own:
//
//     co_await ReachPlace("Dice", token);
Task<> ReachPlace(std::string place, CancellationToken token);

}  // namespace engine_core
