#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::apps {

// A link that leads into the game. "game://news?openNews=ADDRESS" opens an article. "game://webLogin" comes from the
// website, where the player wants to use his account.
struct DeepLink {
    explicit DeepLink(std::string_view link);

    bool isWebLogin = false;
    std::string article;  // empty without one
};

// Returns the article of the newest link, and forgets it. Empty if there is none.
std::string TakeLinkedArticle();

// Follows a link. A newer link replaces an older one that still waits. The token ends with the game.
void OpenDeepLink(const std::string& link, bool hasStartedGame, const CancellationToken& gameToken);

}  // namespace engine_core::apps
