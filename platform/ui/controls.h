#pragma once

#include "platform/ui/image.h"
#include "platform/ui/label.h"
#include "platform/ui/scroll_view.h"

// Parts in the look of the theme, for screens that are made by code. The caller places them, or a layout group.
namespace platform::controls {

Ref<Label> AddLabel(SceneObject& parent, std::string text, std::string style = "body");
Ref<Image> AddPanel(SceneObject& parent, std::string name, std::string style = "panel");
// Scrolls downwards; what is added to its content stands one below the other.
Ref<ScrollView> AddList(SceneObject& parent, float spacing = 24);

}  // namespace platform::controls
