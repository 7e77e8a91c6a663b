#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

// How high a guild stands. Its number is part of the picture.
class GuildRankImageUI : public CancellableImageBase {
public:
    // Out of sight for 0, and for ranks that nobody here knows.
    void Show(int64_t guildRankMId);
};

}  // namespace engine_core::common_ui
