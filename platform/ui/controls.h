#pragma once

#include "platform/ui/image.h"
#include "platform/ui/label.h"
#include "platform/ui/scroll_view.h"

// Creates controls in the style of the theme, for screens that are built by code. The caller or a layout group places
// them.
namespace platform::controls {

Ref<Label> AddLabel(SceneObject& parent, std::string text, std::string style = "body");
Ref<Image> AddPanel(SceneObject& parent, std::string name, std::string style = "panel");
// Adds a list that scrolls down. Objects in its content are placed one below the other.
Ref<ScrollView> AddList(SceneObject& parent, float spacing = 24);

}  // namespace platform::controls
