#pragma once

#include "platform/core.h"
#include "platform/render/texture.h"

namespace tools::debug {

using namespace platform;

// The library of the menu's widgets on our own window, letters and triangles.
class MenuScreen {
public:
    // A frame of the menu: reads what has been typed and touched, and keeps what is to be drawn.
    static void Run(const std::function<void()>& draw);
    // Nothing of it shows any more, and the keyboard is the game's again.
    static void Hide();
    // Whether a touch there would hit a window of the menu.
    static bool IsOver(Vector2 position);

    // The letters of all languages would take 100 MB: those that a text needs beside the usual ones come with the next
    // frame.
    static void NeedLettersOf(const std::string& text);
    // Until the frame is drawn.
    static void Keep(const Ref<Texture>& picture);
};

}  // namespace tools::debug
