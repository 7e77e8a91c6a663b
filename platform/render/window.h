#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "platform/math/rect.h"
#include "platform/render/bitmap.h"

namespace platform {

// Input from the system. All other events of the application come from Device. Positions are in pixels from the lower
// left corner.
struct WindowEvent {
    enum class Kind {
        PointerDown,
        PointerMove,
        PointerUp,
        Scroll,
        KeyDown,
        KeyUp,
        // Typed text, ready to be inserted.
        Text,
        // A text that an input method hasn't finished yet; empty when that ends.
        Composition,
        Paused,
        Quit,
    };

    Kind kind = Kind::Quit;
    // Touches count from 0; the left mouse button is the first touch, other buttons are -2 and -3.
    int32_t pointer = 0;
    Vector2 position = {};
    Vector2 scroll = {};
    // "Return", "Backspace", "Left", "A", ..., and "Back" for the phone's back key.
    std::string key = {};
    std::string text = {};
};

// The window (on a phone: the screen) with its graphics card. While one is open, RenderDevice::Current() draws into it.
class Window {
public:
    struct Options {
        std::string title;
        int32_t width = 1080;
        int32_t height = 1920;
        // If the display is smaller than the window, the window is reduced and keeps its proportions.
        bool fitDisplay = true;
        bool fullScreen = false;
    };

    // Without a display, use SDL_VIDEODRIVER=offscreen. On a machine that can't draw at all, the window shows nothing
    // and only keeps its size. The log then contains the reason.
    explicit Window(const Options& options);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    Vector2 Size() const;
    // Whether there is a display, and the machine can draw.
    bool CanBeSeen() const;
    bool IsMinimized() const;

    void ReadEvents(const std::function<void(const WindowEvent&)>& handler);
    // Shows or hides a phone's keyboard, and starts or stops text events. Input methods show their suggestions beside
    // the area, which is in pixels.
    void SetTextInput(bool on, const Rect& area = {});

    void Present();
    // A picture of everything drawn since the last `Present`.
    Bitmap Picture() const;
    void SavePicture(const std::string& path) const;

private:
    struct Implementation;
    std::unique_ptr<Implementation> own;
};

}  // namespace platform
