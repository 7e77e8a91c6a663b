#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "platform/list.h"

namespace platform {

// The named layers of the project, beginning with the one at the back. Canvases and renderers are drawn by layer, then
// by order.
class SortingLayers {
public:
    static void Set(List<std::string> names);
    // An unknown name counts as "Default".
    static int32_t IndexOf(std::string_view name);
};

}  // namespace platform
