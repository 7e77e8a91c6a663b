#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

class TitleLoginPage;

// What a player can do without logging in. Tasks that he starts here go on while the title is open, even if he closes
// the menu.
struct TitlePageMenuModalArgs {
    Ref<TitleLoginPage> page;
};
WINDOW(TitlePageMenu, TitlePageMenuModalArgs)

struct LanguageSelectModalArgs {
    // The first choice can't be left out, and closes with true.
    bool isInitialize = false;
};
WINDOW(LanguageSelect, LanguageSelectModalArgs, bool)

}  // namespace engine_core::pages
