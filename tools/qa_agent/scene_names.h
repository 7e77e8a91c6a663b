#pragma once

#include "platform/math/rect.h"
#include "platform/objects/scene_object.h"

// Finds scene objects by the names that tools use.
namespace tools::qa_agent {

using namespace platform;

// Whether a name fits a path. The path has to end with the name's last part, and contain the others above it.
// "Teams/Item#0" names the first of several objects with the same path.
bool IsCalled(std::string_view path, std::string_view name);

// Finds an object by its whole path, or by a part of it such as "HomePage/Gifts", which means the last of several. Null
// without one.
Ref<SceneObject> FindObject(const std::string& name);

// The rectangle between an object's lower left and upper right corners, in pixels. A mirrored object has a negative
// width. Raises an error for an object without a rectangle.
Rect ScreenRectOf(const SceneObject& object);

}  // namespace tools::qa_agent
