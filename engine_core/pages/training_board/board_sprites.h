#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/renderer.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Null for an empty address, and for one that the game doesn't have.
Task<Ref<Sprite>> LoadBoardSpriteAsync(std::string address, CancellationToken token);
// Shows it there; without a picture the renderer's object is hidden.
void ShowBoardSprite(SpriteRenderer& renderer, Ref<Sprite> sprite);
Task<> LoadAndShowBoardSpriteAsync(SpriteRenderer& renderer, std::string address, CancellationToken token);

}  // namespace engine_core::pages
