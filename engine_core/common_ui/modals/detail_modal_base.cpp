#include "engine_core/common_ui/modals/detail_modal_base.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UntypedDetailModal, flipperUI)

}  // namespace engine_core::common_ui
