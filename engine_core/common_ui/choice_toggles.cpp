/*
 * Registers ChoiceToggles as a component with its two linked toggles.
 */
#include "engine_core/common_ui/choice_toggles.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ChoiceToggles, leftToggle, rightToggle)

}  // namespace engine_core::common_ui
