/*
 * Switches one screen pass, found by its name, on or off, and does nothing if it isn't found.
 */
#include "engine_core/common_ui/render_feature_helper.h"

#include "engine_core/rendering/full_screen_pass.h"

namespace engine_core::common_ui {

void RenderFeatureHelper::SetEnableFullScreenPassRenderFeature(bool enabled) {
    if (Ref<ScreenPass> pass = ScreenPass::Find(rendering::FullScreenPass::Name)) pass->isEnabled = enabled;
}

}  // namespace engine_core::common_ui
