#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// What the server keeps for the player until it is received.
WINDOW(GiftBox)

}  // namespace engine_core::pages
