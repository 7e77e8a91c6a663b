#include "engine_core/common_ui/lists/sliding_rows.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/ui/canvas.h"

namespace engine_core::common_ui {

COMPONENT(SlidingRows)

void SlidingRows::OnUpdate() {
    constexpr float RowSeconds = 0.25f, Depth = 50;
    std::vector<Ref<SceneObject>> rows;
    for (const Ref<SceneObject>& row : Owner().Children()) {
        if (row->IsActiveSelf()) rows.push_back(row);
    }
    float step = std::max(RowSeconds / static_cast<float>(rows.size() + 1), 0.05f);
    if (seconds > RowSeconds + step * static_cast<float>(rows.size())) return;
    seconds += static_cast<float>(Clock::DeltaTime());
    // The rows slide in by their order on the screen, which can differ from the order of the objects.
    std::ranges::sort(rows, std::greater(), [](const auto& row) { return row->GetTransform().Position().y; });
    for (size_t i = 0; i < rows.size(); ++i) {
        float way = std::clamp((seconds - step * static_cast<float>(i)) / RowSeconds, 0.0f, 1.0f);
        rows[i]->GetOrAdd<CanvasGroup>()->alpha = way;
        // The list moves the row itself, so only the parts of the row are animated.
        for (const Ref<SceneObject>& part : rows[i]->Children()) {
            auto& place = static_cast<RectTransform&>(part->GetTransform());
            place.SetAnchoredPosition({place.AnchoredPosition().x, -Depth * (1 - way) * (1 - way)});
        }
    }
}

}  // namespace engine_core::common_ui
