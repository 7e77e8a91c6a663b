#pragma once

#include "platform/ui/button.h"
#include "platform/ui/dropdown.h"
#include "platform/ui/image.h"
#include "platform/ui/input_field.h"
#include "platform/ui/label.h"
#include "platform/ui/scroll_view.h"
#include "platform/ui/slider.h"
#include "platform/ui/toggle.h"

// Finished controls in the look of the theme, for screens and templates that are made by code. They are placed by the
// caller, or by a layout group: each knows how large it wants to be.
namespace platform::controls {

Ref<Label> AddLabel(SceneObject& parent, std::string text, std::string style = "body");
Ref<Image> AddPanel(SceneObject& parent, std::string name, std::string style = "panel");
// In the styles primary, secondary, danger and gold.
Ref<Button> AddButton(SceneObject& parent, std::string text, const std::string& style = "primary");
// A switch that slides.
Ref<Toggle> AddSwitch(SceneObject& parent, bool isOn = false);
Ref<Slider> AddSlider(SceneObject& parent, float minimum = 0, float maximum = 1);
Ref<InputField> AddInputField(SceneObject& parent, std::string placeholder = {});
Ref<Dropdown> AddDropdown(SceneObject& parent, List<std::string> options);
// Scrolls downwards; what is added to its content stands one below the other.
Ref<ScrollView> AddList(SceneObject& parent, float spacing = 24);
// A bar that fills from the left: set the fill amount of the image.
Ref<Image> AddGauge(SceneObject& parent, float amount);

}  // namespace platform::controls
