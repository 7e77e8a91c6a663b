/*
 * Takes the height that the content leaves free off the panel.
 */
#include "engine_core/common_ui/modals/fit_panel.h"

#include "framework/ui/scroll_grid.h"
#include "platform/objects/transform.h"

namespace engine_core::common_ui {

void FitPanel(SceneObject& panel, float room, float content) {
    auto& frame = static_cast<RectTransform&>(panel.GetTransform());
    // Room 800 and content 500 take 300 off; content 900 gives max(-100, 0) = 0, so the panel
    // never grows.
    frame.SetSize(frame.Size() - Vector2{0, std::max(room - content, 0.0f)});
}
void FitPanel(SceneObject& panel, const ScrollGrid& list) {
    FitPanel(panel, list.GetViewPortSize(), list.GetContentPortSize());
}

}  // namespace engine_core::common_ui
