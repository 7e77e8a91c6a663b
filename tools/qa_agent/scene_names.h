#pragma once

#include "platform/math/rect.h"
#include "platform/objects/scene_object.h"

// Scene objects as tools name them.
namespace tools::qa_agent {

using namespace platform;

// Whether a path ends with the name's last part, and has the parts before it above. Of several with one path the name
// can choose one: "Teams/Item#0" is the first.
bool IsCalled(std::string_view path, std::string_view name);

// By its whole path, or by a part of it as in "HomePage/Gifts", which means the last of several. None without one.
Ref<SceneObject> FindObject(const std::string& name);

// The rectangle between its lower left and upper right corner, in pixels. What is mirrored has a negative width.
// Raises an error for an object without a rectangle.
Rect ScreenRectOf(const SceneObject& object);

}  // namespace tools::qa_agent
