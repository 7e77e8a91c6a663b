#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

// The rank of a guild. Its number is part of the picture.
class GuildRankImageUI : public CancellableImageBase {
public:
    // Shows the rank. It is hidden for 0, and for a rank that this version of the game doesn't know.
    void Show(int64_t guildRankMId);
};

}  // namespace engine_core::common_ui
