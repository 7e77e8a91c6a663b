#pragma once

#include <memory>

#include "platform/render/render_device.h"

namespace platform {

// The window's own picture is lost each time it shows. Beside it lies another one that is kept, for frames in which
// little changes.
class ScreenDevice : public RenderDevice {
public:
    // Until it is taken back, drawing changes only that area of the target.
    virtual void SetLimit(const Optional<PixelRect>& area) = 0;
    // What is drawn on the screen goes into the kept picture, and changes only that area of it; without one, all of it.
    virtual void BeginKept(const Optional<PixelRect>& area) = 0;
    // Copies it into the window, where the screen is drawn again.
    virtual void ShowKept() = 0;
};

// Draws with OpenGL ES 3. The context that is current on this thread must outlive the device.
std::unique_ptr<ScreenDevice> MakeGlDevice();

}  // namespace platform
