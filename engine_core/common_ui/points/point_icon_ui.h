#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

// The icon of a point. Currencies, tickets and materials are all points.
class PointIconUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t pointMId, CancellationToken token);
};

}  // namespace engine_core::common_ui
