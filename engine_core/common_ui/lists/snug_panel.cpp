/*
 * Fits the panel's height to its content late in each frame, so changes of the content are
 * followed without any event.
 */
#include "engine_core/common_ui/lists/snug_panel.h"

#include "framework/ui/scroll_grid.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"

namespace engine_core::common_ui {

COMPONENT(SnugPanel, list, minHeight)

void SnugPanel::OnLateUpdate() {
    auto& place = static_cast<RectTransform&>(Owner().GetTransform());
    float height = place.Size().y;
    // The first height seen counts as the full one; 0 means not measured yet.
    if (fullHeight == 0) fullHeight = height;
    float wanted = fullHeight;
    if (list->Owner().IsActiveInHierarchy()) {
        // Before its first entries a list has no content yet.
        auto* grid = dynamic_cast<framework::ScrollGrid*>(list.get());
        if (grid && grid->GetItems().IsEmpty()) return;
        // Everything around the viewport keeps its height: a panel of 1000 with a viewport of 600
        // and content of 450 becomes 850.
        wanted = height - list->Viewport().Size().y + list->content->Size().y;
        wanted = std::clamp(std::ceil(wanted), std::min(minHeight, fullHeight), fullHeight);
    }
    if (wanted != height) place.SetHeight(wanted);
}

}  // namespace engine_core::common_ui
