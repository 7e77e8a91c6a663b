#include "platform/ui/touch_targets.h"

#include "platform/ui/input_field.h"
#include "platform/ui/pointer_event.h"

namespace platform {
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

List<TouchTarget> FindTouchTargets() {
    List<TouchTarget> targets = List<TouchTarget>::Empty();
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

}  // namespace platform
