#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

class TitleLoginPage;

// The menu of the title, for everything that a player can do without logging in. What he starts here continues even if
// he closes the menu, as long as the title is open.
struct TitlePageMenuModalArgs {
    Ref<TitleLoginPage> page;
};
WINDOW(TitlePageMenu, TitlePageMenuModalArgs)

struct LanguageSelectModalArgs {
    // Whether this is the first choice. It can't be skipped, and the window then returns true.
    bool isInitialize = false;
};
WINDOW(LanguageSelect, LanguageSelectModalArgs, bool)

}  // namespace engine_core::pages
