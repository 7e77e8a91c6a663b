#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/task.h"

namespace engine_core {

// What is to be said here. Ends when the player has read and done it; at once if there is nothing, or no tutorial.
//
// Each page and each window is a place by the name of its class, and tells so by itself. A moment within one has a name
// of its own:
//
//     co_await ReachPlace("Dice", token);
Task<> ReachPlace(std::string place, CancellationToken token);

}  // namespace engine_core
