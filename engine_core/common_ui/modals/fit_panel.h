#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/scene_object.h"

namespace framework {
class ScrollGrid;
}

namespace engine_core::common_ui {

// Makes a window's panel smaller if its content doesn't need all of its room. `room` is the content's height in the
// template, `content` the height that it needs.
void FitPanel(SceneObject& panel, float room, float content);
// The same for a panel that contains a list.
void FitPanel(SceneObject& panel, const ScrollGrid& list);

}  // namespace engine_core::common_ui
