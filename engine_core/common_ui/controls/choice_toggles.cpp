#include "engine_core/common_ui/controls/choice_toggles.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ChoiceToggles, leftToggle, rightToggle)

}  // namespace engine_core::common_ui
