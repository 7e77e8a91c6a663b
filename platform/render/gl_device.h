#pragma once

#include <memory>

#include "platform/render/render_device.h"

namespace platform {

// A device that also keeps a copy of the screen's picture, because the window's own one is lost each time it is shown.
// With the copy, frames can draw only what has changed.
class ScreenDevice : public RenderDevice {
public:
    // Limits drawing to an area of the target, until the limit is removed.
    virtual void SetLimit(const Optional<PixelRect>& area) = 0;
    // From now on, everything that is drawn on the screen goes into the kept picture. Only this area changes; without
    // one, the whole picture.
    virtual void BeginKept(const Optional<PixelRect>& area) = 0;
    // Copies the kept picture into the window. Drawing then goes to the window again.
    virtual void ShowKept() = 0;
};

// Draws with OpenGL ES 3. The context that is current on this thread must outlive the device.
std::unique_ptr<ScreenDevice> MakeGlDevice();

}  // namespace platform
