#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// Shows the news. If there is an address, that article is open.
struct SystemNewsModalArgs {
    std::string articleUrl = {};
};
WINDOW(SystemNews, SystemNewsModalArgs)

// Opens an article. If the news are open already, it opens there.
Task<> OpenNews(std::string articleUrl, CancellationToken token);

}  // namespace engine_core::pages
