#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::common_ui {

struct RenderFeatureHelper {
    // Switches the full-screen effect of the project on or off, if there is one.
    static void SetEnableFullScreenPassRenderFeature(bool enabled);
};

}  // namespace engine_core::common_ui
