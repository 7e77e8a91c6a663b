#pragma once

#include <memory>

#include "platform/render/render_device.h"

namespace platform {

// The window's own picture is lost each time it shows. Beside it lies another one that is kept, for frames in which
// little changes.
class ScreenDevice : public RenderDevice {
public:
    // Limits drawing to an area of the target, until the limit is removed.
    virtual void SetLimit(const Optional<PixelRect>& area) = 0;
    // Lets everything that is drawn on the screen go into the kept picture. It changes only this area, or without one
    // the whole picture.
    virtual void BeginKept(const Optional<PixelRect>& area) = 0;
    // Copies the kept picture into the window. Drawing then goes to the window again.
    virtual void ShowKept() = 0;
};

// Draws with OpenGL ES 3. The context that is current on this thread must outlive the device.
std::unique_ptr<ScreenDevice> MakeGlDevice();

}  // namespace platform
