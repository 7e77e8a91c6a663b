#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/renderer.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Loads a picture. Null if the address is empty, or if the game doesn't have the picture.
Task<Ref<Sprite>> LoadBoardSpriteAsync(std::string address, CancellationToken token);
// Shows a picture. If it is null, the renderer's object is hidden.
void ShowBoardSprite(SpriteRenderer& renderer, Ref<Sprite> sprite);
Task<> LoadAndShowBoardSpriteAsync(SpriteRenderer& renderer, std::string address, CancellationToken token);

}  // namespace engine_core::pages
