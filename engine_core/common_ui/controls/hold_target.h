#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::common_ui {

// Marks a button for which a long touch does something, or the object that contains the entries of such a list. Without
// the mark, the touch has no sound, and the list can still be dragged. `OnHold` adds it.
class HoldTarget : public Component {};

}  // namespace engine_core::common_ui
