#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/task.h"

namespace engine_core {

// Runs a command that the server has put into a banner, an article or a mission: "openPage:shop:exchange",
// "openNews:cup", "link:https://...". Unknown commands do nothing. The command continues even if the touched window
// closes.
Task<> RunServerAction(std::string command);

}  // namespace engine_core
