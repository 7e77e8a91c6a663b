#include "engine_core/common_ui/screen/sorting_layer_type.h"

#include "platform/render/sorting_layers.h"

namespace engine_core::common_ui {

namespace {

// The layers in the order in which they are drawn, beginning at the back.
const int order = [] {
    using enum SortingLayerType;
    List<std::string> names;
    for (SortingLayerType layer :
         {Background, Default, BordWorld, AdvWorld, Page, PageFront, Modal, Toast, AdvTransitionUI, TouchGuard, Fade,
          Loading, LaunchScreen, Tap, DebugUI, System, MaxScreenSizeCover}) {
        names.Add(std::string(NameOf(layer)));
    }
    SortingLayers::Set(std::move(names));
    return 0;
}();

}  // namespace

}  // namespace engine_core::common_ui
