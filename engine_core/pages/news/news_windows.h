#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// The notice board, with one article open if its address is given.
struct SystemNewsModalArgs {
    std::string articleUrl = {};
};
WINDOW(SystemNews, SystemNewsModalArgs)

// In the board that is open already, if there is one.
Task<> OpenNews(std::string articleUrl, CancellationToken token);

}  // namespace engine_core::pages
