#pragma once

#include "platform/render/window.h"
#include "platform/streams/stream.h"

namespace platform {

// Receives everything from the window in the input step, and passes it on: touches to Pointers, the system's messages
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
