#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// Shows the gifts that the server keeps until the player collects them.
WINDOW(GiftBox)

}  // namespace engine_core::pages
