#pragma once

#include "platform/math/rect.h"
#include "platform/objects/scene_object.h"

namespace tools::debug {

using namespace platform;

// Shows components of the game beside a window of the menu, and goes with it. The menu lies above.
class Stage {
public:
    Stage();
    ~Stage();
    Stage(const Stage&) = delete;

    // The whole width of the screen, below the window that is being drawn.
    void PlaceBelowWindow();
    // In shares of the stage, from its lower left corner.
    Ref<SceneObject> Add(std::string name, const Rect& area);
    Ref<SceneObject> Add(const Ref<SceneObject>& made, const Rect& area);

private:
    Ref<SceneObject> canvas;
    Ref<SceneObject> back;
};

}  // namespace tools::debug
