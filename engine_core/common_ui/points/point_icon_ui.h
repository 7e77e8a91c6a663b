#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

// A currency, ticket or material.
class PointIconUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t pointMId, CancellationToken token);
};

}  // namespace engine_core::common_ui
