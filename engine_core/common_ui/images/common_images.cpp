/*
 * Holds the component declarations of two image classes whose methods are inline in the header.
 */
#include "engine_core/common_ui/images/common_images.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(CommonAddressableAssetImage)
COMPONENT(CommonWebImage)

}  // namespace engine_core::common_ui
