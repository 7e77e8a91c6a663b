#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/scene_object.h"

namespace engine_core::common_ui {

// Parts of several kinds below each other, such as the paragraphs and pictures of an article. They are copies of hidden
// templates. All parts exist at once, so use DynamicScrollBase for long lists.
class PartList : public Component {
public:
    SceneObject& Add(const Link<SceneObject>& original);
    void Clear();

private:
    List<Link<SceneObject>> parts = List<Link<SceneObject>>::Empty();
};

}  // namespace engine_core::common_ui
