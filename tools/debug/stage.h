#pragma once

#include "platform/math/rect.h"
#include "platform/objects/scene_object.h"

namespace tools::debug {

using namespace platform;

// A layer over the whole screen, above the game and below the menu, as long as the object lives.
class Cover {
public:
    Cover();
    ~Cover();
    Cover(const Cover&) = delete;

    SceneObject& Top() const { return *top; }

private:
    Ref<SceneObject> top;
};

// Shows components of the game beside a window of the menu, and closes with it.
class Stage {
public:
    Stage();

    // Gives the stage the whole width of the screen, below the window that is being drawn. It is visible only while
    // this is called.
    void PlaceBelowWindow();
    // Adds an object to the stage. The area is in fractions of it, from its lower left corner.
    Ref<SceneObject> Add(std::string name, const Rect& area);
    Ref<SceneObject> Add(const Ref<SceneObject>& made, const Rect& area);
    // Adds an object that fills the stage. It is laid out as large as a page, and shown smaller.
    Ref<SceneObject> AddScreen(std::string name);

private:
    Cover cover;
    Link<SceneObject> back;
};

}  // namespace tools::debug
