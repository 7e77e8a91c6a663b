#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/scene_object.h"

namespace framework {
class ScrollGrid;
}

namespace engine_core::common_ui {

// Makes the panel of a window lower by what its content leaves empty of its room. It is never higher than its template.
void FitPanel(SceneObject& panel, float room, float content);
// Around a list.
void FitPanel(SceneObject& panel, const ScrollGrid& list);

}  // namespace engine_core::common_ui
