#include "engine_core/common_ui/controls/common_button_marker_base.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ButtonReference, buttons)

}  // namespace engine_core::common_ui
