#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// What isn't part of playing: options, language, the support, the small print, and the way back to the title.
WINDOW(MainPageMenu)

}  // namespace engine_core::pages
