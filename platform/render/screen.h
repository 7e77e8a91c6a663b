#pragma once

#include <functional>

#include "platform/render/window.h"

namespace platform {

class DrawList;

// The screen that the player sees. Without a window everything works the same, but nothing is drawn.
class Screen {
public:
    // Opens the window and draws all frames into it. If nobody can see it, only pictures are drawn.
    static void Open(const Window::Options& options);
    static void Close();
    // The window, or null without one.
    static Window* GetWindow();

    // The size in pixels: that of the window, or without one that of the simulated device.
    static Vector2 Size();

    // Adds a function that runs before a frame is drawn, and may still change it.
    static int AddPreparation(std::function<void()> prepare);
    // Adds a function that draws over the cameras' pictures. Lower orders come first, and one unit is one pixel.
    using Overlay = std::function<void(DrawList&)>;
    static int AddOverlay(int order, Overlay overlay);

    // Draws all cameras and overlays, as at the end of every frame.
    static void Draw();
    // Saves a picture of the present screen.
    static void SavePicture(const std::string& path);
};

}  // namespace platform
