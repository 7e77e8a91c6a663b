#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::apps {

// A link that leads into the game: "game://news?openNews=ADDRESS" to an article, "game://webLogin" from the website, to
// which the player wants to take his account.
struct DeepLink {
    explicit DeepLink(std::string_view link);

    bool isWebLogin = false;
    std::string article;  // empty without one
};

// The article of the newest link, for who shows it now; empty if none waits.
std::string TakeLinkedArticle();

// The newest link counts. The token ends with the game.
void OpenDeepLink(const std::string& link, bool hasStartedGame, const CancellationToken& gameToken);

}  // namespace engine_core::apps
