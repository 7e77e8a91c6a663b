#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/task.h"

namespace engine_core {

// The server's short commands, on banners, in news and behind missions: "openPage:shop:exchange", "openNews:cup",
// "link:https://...". What it doesn't know does nothing. Like all ways to pages it goes on when the window that it was
// touched in has closed.
Task<> RunServerAction(std::string command);

}  // namespace engine_core
