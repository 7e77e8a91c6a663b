#include "engine_core/common_ui/lists/snug_panel.h"

#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"

namespace engine_core::common_ui {

COMPONENT(SnugPanel, list, minHeight)

void SnugPanel::OnLateUpdate() {
    auto& place = static_cast<RectTransform&>(Owner().GetTransform());
    float height = place.Size().y;
    if (fullHeight == 0) fullHeight = height;
    // Before its first entries the list has no content yet.
    if (list->GetItems().IsEmpty()) return;
    float wanted = height - list->GetViewPortSize() + list->GetContentPortSize();
    wanted = std::clamp(std::ceil(wanted), std::min(minHeight, fullHeight), fullHeight);
    if (wanted != height) place.SetHeight(wanted);
}

}  // namespace engine_core::common_ui
