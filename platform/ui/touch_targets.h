#pragma once

#include "platform/objects/scene_object.h"

namespace platform {

// The path of an object from the root down, such as "Main/HomePage/Gifts".
std::string PathOf(const SceneObject& object);

struct TouchTarget {
    Ref<SceneObject> object;
    std::string path;
};
// All objects that a finger or typed text can use, reachable or not, in the order of the scene. If several have the
// same path, the second one ends in "#1", the third in "#2".
List<TouchTarget> FindTouchTargets();

}  // namespace platform
