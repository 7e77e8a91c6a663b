#pragma once

#include "platform/objects/scene_object.h"

namespace engine_core::common_ui {

// Makes the panel of a window lower by what its content leaves empty of its room. It is never higher than its template.
void FitPanel(SceneObject& panel, float room, float content);

}  // namespace engine_core::common_ui
