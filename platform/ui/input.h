#pragma once

#include "platform/render/window.h"
#include "platform/streams/stream.h"

namespace platform {

// Where everything that the window has to tell arrives, in the input step: touches go to Pointers, the system's notices
// to Device, keys and typed text to whoever listens.
class Input {
public:
    // Adds an event in place of the window, for tests and the scripted tour.
    static void Add(const WindowEvent& event);
    static Stream<WindowEvent> Keyboard();

    // Asked in order before the game gets an event of the window; true keeps it from the game. Who begins to keep
    // touches calls `Pointers::ReleaseAll` first.
    static int AddInterceptor(int order, std::function<bool(const WindowEvent&)> takes);
};

}  // namespace platform
