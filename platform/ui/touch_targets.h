#pragma once

#include "platform/objects/scene_object.h"

namespace platform {

// "Main/HomePage/Gifts": from the root down.
std::string PathOf(const SceneObject& object);

struct TouchTarget {
    Ref<SceneObject> object;
    std::string path;
};
// What a finger or a text could do something with, reachable or not, in the order of the scene. Of several with one
// path the second ends in "#1", the third in "#2".
List<TouchTarget> FindTouchTargets();

}  // namespace platform
