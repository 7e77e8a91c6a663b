#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/renderer.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Loads the picture at the address and shows it there. Without one, or for an empty address, the renderer is hidden;
// tells whether there is one.
Task<bool> ShowBoardSpriteAsync(SpriteRenderer& renderer, std::string address, CancellationToken token);

}  // namespace engine_core::pages
