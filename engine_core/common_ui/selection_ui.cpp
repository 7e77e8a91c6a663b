#include "engine_core/common_ui/selection_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SelectionUI)
COMPONENT(ObjectActivator, targetObject)

}  // namespace engine_core::common_ui
