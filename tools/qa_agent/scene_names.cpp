#include "tools/qa_agent/scene_names.h"

#include "platform/ui/canvas.h"
#include "platform/ui/input_field.h"
#include "platform/ui/layout.h"
#include "platform/ui/pointers.h"

namespace tools::qa_agent {
namespace {

template <class... Handlers>
bool HandlesAny(const Component& component) {
    return (... || (dynamic_cast<const Handlers*>(&component) != nullptr));
}

bool OffersSomething(const SceneObject& object) {
    return object.Components().Any([](const Ref<Component>& component) {
        return component && HandlesAny<PointerClickHandler, PointerDownHandler, PointerUpHandler, DragHandler,
                                       EndDragHandler, DropHandler, InputField>(*component);
    });
}

}  // namespace

std::string PathOf(const SceneObject& object) {
    std::string path = object.Name();
    for (const SceneObject* above = object.Parent(); above; above = above->Parent()) path = above->Name() + "/" + path;
    return path;
}

List<Target> FindTargets() {
    List<Target> targets = List<Target>::Empty();
    std::unordered_map<std::string, int32_t> counts;
    World::VisitRoots([&](const SceneObject& root) {
        return root.Visit(false, [&](const SceneObject& object) {
            if (!OffersSomething(object)) return true;
            std::string path = PathOf(object);
            if (int32_t before = counts[path]++; before > 0) path += "#" + std::to_string(before);
            targets.Add({const_cast<SceneObject*>(&object), std::move(path)});
            return true;
        });
    });
    return targets;
}

Ref<SceneObject> FindObject(const std::string& name) {
    if (name.find('#') != name.npos) {
        for (const Target& target : FindTargets()) {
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
