#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/scene_object.h"

namespace engine_core::common_ui {

// Parts of several kinds below each other, made from templates that lie there switched off: an article, a page of help.
// For what is short enough to be there as a whole; long lists are for DynamicScrollBase.
class PartList : public Component {
public:
    SceneObject& Add(const Link<SceneObject>& original);
    void Clear();

private:
    List<Link<SceneObject>> parts = List<Link<SceneObject>>::Empty();
};

}  // namespace engine_core::common_ui
