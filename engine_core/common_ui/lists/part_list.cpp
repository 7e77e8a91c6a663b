/*
 * Copies templates below the list's own object and remembers the copies, so that they can be
 * removed together.
 */
#include "engine_core/common_ui/lists/part_list.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(PartList)

SceneObject& PartList::Add(const Link<SceneObject>& original) {
    Ref<SceneObject> part = Copy(original.get(), &Owner());
    part->SetActive(true);
    parts.Add(part);
    return *part;
}

void PartList::Clear() {
    // `parts` is emptied before the first part is destroyed, so it never holds destroyed ones.
    for (const Link<SceneObject>& part : std::exchange(parts, List<Link<SceneObject>>::Empty())) {
        part->SetActive(false);
        Destroy(part.get());
    }
}

}  // namespace engine_core::common_ui
