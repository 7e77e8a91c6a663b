#pragma once

#include "platform/math/rect.h"
#include "platform/objects/scene_object.h"

// Scene objects as tools name them.
namespace tools::qa_agent {

using namespace platform;

// By its path, or by a part of it as in "HomePage/Gifts"; none without one.
Ref<SceneObject> FindObject(const std::string& name);

// The rectangle between its lower left and upper right corner, in pixels. What is mirrored has a negative width.
// Raises an error for an object without a rectangle.
Rect ScreenRectOf(const SceneObject& object);

}  // namespace tools::qa_agent
