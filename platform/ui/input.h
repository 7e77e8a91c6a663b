#pragma once

#include "platform/render/window.h"
#include "platform/streams/stream.h"

namespace platform {

// Where everything that the window has to tell arrives, in the input step: touches go to Pointers, the system's notices
// to Device, keys and typed text to whoever listens.
class Input {
public:
    // Stands in for the window: tests and the scripted tour.
    static void Add(const WindowEvent& event);
    static Stream<WindowEvent> Keyboard();
};

}  // namespace platform
