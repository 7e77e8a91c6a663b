#include "tools/qa_agent/scene_names.h"

#include "platform/ui/canvas.h"
#include "platform/ui/layout.h"
#include "platform/ui/pointers.h"
#include "platform/ui/touch_targets.h"

namespace tools::qa_agent {
Ref<SceneObject> FindObject(const std::string& name) {
    if (name.find('#') != name.npos) {
        for (const TouchTarget& target : FindTouchTargets()) {
            if (target.path == name) return target.object;
        }
    }
    return Pointers::Find(name);
}

Rect ScreenRectOf(const SceneObject& object) {
    auto* rectangle = dynamic_cast<RectTransform*>(&object.GetTransform());
    if (!rectangle) throw InvalidOperationError("RectTransform is not found.");
    Vector2 low = screen_points::FromLocal(*rectangle, rectangle->GetRect().Min());
    Vector2 high = screen_points::FromLocal(*rectangle, rectangle->GetRect().Max());
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace tools::qa_agent
