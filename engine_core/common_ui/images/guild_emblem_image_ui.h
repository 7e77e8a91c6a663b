#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

class GuildEmblemImageUI : public CancellableImageBase {
public:
    // Shows a guild's emblem. With 0 it is hidden, for players without a guild.
    void Show(int64_t emblemMId);
};

}  // namespace engine_core::common_ui
