#pragma once

#include "platform/render/window.h"
#include "platform/streams/stream.h"

namespace platform {

// Receives all events of the window in the input step, and passes them on. Touches go to Pointers, the system's
// messages go to Device, and keys and typed text go to the subscribers.
class Input {
public:
    // Adds an event as if it came from the window, for tests and the tour.
    static void Add(const WindowEvent& event);
    static Stream<WindowEvent> Keyboard();

    // Adds a function that gets the window's events before the game does. If it returns true, the game doesn't get the
    // event. Before such a function begins to take touches, call `Pointers::ReleaseAll`.
    static int AddInterceptor(int order, std::function<bool(const WindowEvent&)> takes);
};

}  // namespace platform
