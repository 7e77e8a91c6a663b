#include "engine_core/common_ui/controls/selection_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SelectionUI)
COMPONENT(ObjectActivator, targetObject)

}  // namespace engine_core::common_ui
