#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// The menu with settings, language, support, legal notices, and the way back to the title.
WINDOW(MainPageMenu)

}  // namespace engine_core::pages
