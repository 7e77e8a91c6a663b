#pragma once

#include "platform/objects/scene_object.h"

namespace platform {

// The path of an object from the root down, such as "Main/HomePage/Gifts".
std::string PathOf(const SceneObject& object);

struct TouchTarget {
    Ref<SceneObject> object;
    std::string path;
};
// All objects that react to touches or typed text, even if they can't be reached now, in the order of the scene. If
// several have the same path, "#1" is added to the second one, "#2" to the third, and so on.
List<TouchTarget> FindTouchTargets();

}  // namespace platform
