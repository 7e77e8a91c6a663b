#pragma once

#include "platform/math/rect.h"
#include "platform/objects/scene_object.h"

namespace tools::debug {

using namespace platform;

// All of the screen, above the game and below the menu, as long as the object lives.
class Cover {
public:
    Cover();
    ~Cover();
    Cover(const Cover&) = delete;

    SceneObject& Top() const { return *top; }

private:
    Ref<SceneObject> top;
};

// Shows components of the game beside a window of the menu, and goes with it.
class Stage {
public:
    Stage();

    // The whole width of the screen, below the window that is being drawn. It shows only while this is called.
    void PlaceBelowWindow();
    // In shares of the stage, from its lower left corner.
    Ref<SceneObject> Add(std::string name, const Rect& area);
    Ref<SceneObject> Add(const Ref<SceneObject>& made, const Rect& area);
    // All of it: as large as a page, shown smaller.
    Ref<SceneObject> AddScreen(std::string name);

private:
    Cover cover;
    Link<SceneObject> back;
};

}  // namespace tools::debug
