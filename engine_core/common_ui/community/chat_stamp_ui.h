/*
 * Declares the image component that shows the chat stamp with a given id.
 */
#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

class ChatStampIconUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t chatStampMId, CancellationToken token);
};

}  // namespace engine_core::common_ui
