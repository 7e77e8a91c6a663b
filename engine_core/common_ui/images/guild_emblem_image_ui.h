#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

class GuildEmblemImageUI : public CancellableImageBase {
public:
    // Out of sight for 0: not everybody has a guild.
    void Show(int64_t emblemMId);
};

}  // namespace engine_core::common_ui
