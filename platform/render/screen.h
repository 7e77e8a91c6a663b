#pragma once

#include <functional>

#include "platform/render/window.h"

namespace platform {

class DrawList;

// What the player looks at. Without a window everything works the same and nothing is drawn.
class Screen {
public:
    // Frames are drawn into it from now on, unless nobody can see it: then only pictures are.
    static void Open(const Window::Options& options);
    static void Close();
    // None without a window.
    static Window* GetWindow();

    // In pixels: of the window, else of the device, which runs without a window simulate.
    static Vector2 Size();

    // Runs before anything is drawn, and may still change what there is to draw.
    static int AddPreparation(std::function<void()> prepare);
    // Draws over what the cameras show, lower orders first; one unit is one pixel.
    using Overlay = std::function<void(DrawList&)>;
    static int AddOverlay(int order, Overlay overlay);

    // All cameras and overlays, as at the end of every frame.
    static void Draw();
    // Of this moment.
    static void SavePicture(const std::string& path);
};

}  // namespace platform
