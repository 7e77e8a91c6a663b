#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

// The rank of a guild. Its number is part of the picture.
class GuildRankImageUI : public CancellableImageBase {
public:
    // 0 hides it, and so does a rank that this game doesn't know.
    void Show(int64_t guildRankMId);
};

}  // namespace engine_core::common_ui
