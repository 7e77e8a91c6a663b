#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::common_ui {

struct RenderFeatureHelper {
    // Switches the project's full-screen pass, if it has one.
    static void SetEnableFullScreenPassRenderFeature(bool enabled);
};

}  // namespace engine_core::common_ui
