#pragma once

#include "platform/core.h"
#include "platform/render/texture.h"

namespace tools::debug {

using namespace platform;

// Connects the library of the menu's controls with the game's window: its letters, triangles and input.
class MenuScreen {
public:
    // Runs a frame of the menu: reads keys and touches, and keeps the picture that is to be drawn.
    static void Run(const std::function<void()>& draw);
    // Hides the menu, and returns the keyboard to the game.
    static void Hide();
    // Whether a touch there would hit a window of the menu.
    static bool IsOver(Vector2 position);

    // Loads the letters of a text that aren't among the usual ones, for the next frame. The letters of all languages
    // would take 100 MB.
    static void NeedLettersOf(const std::string& text);
    // Keeps a picture alive until the frame is drawn.
    static void Keep(const Ref<Texture>& picture);
};

}  // namespace tools::debug
