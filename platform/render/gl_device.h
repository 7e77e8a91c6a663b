#pragma once

#include <memory>

#include "platform/render/render_device.h"

namespace platform {

// Draws with OpenGL ES 3. The context that is current on this thread must outlive the device.
std::unique_ptr<RenderDevice> MakeGlDevice();

}  // namespace platform
