#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::common_ui {

// The layers of the project. Their numbers don't have the order in which they are drawn.
ENUM(SortingLayerType, Default = 0, Background = 1, Page = 2, PageFront = 3, LaunchScreen = 4, Tap = 5, BordWorld = 6,
     AdvWorld = 7, Modal = 8, Toast = 9, AdvTransitionUI = 10, TouchGuard = 11, Fade = 12, Loading = 13, DebugUI = 14,
     System = 15, MaxScreenSizeCover = 16)

}  // namespace engine_core::common_ui
