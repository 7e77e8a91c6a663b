#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

// A character from head to feet, who breathes.
class CharacterPortrayalUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t imageId, CancellationToken token);
    // A little hop, for a touch or good news.
    void Jump() { secondsSinceJump = 0; }

protected:
    void OnUpdate() override;

private:
    float secondsSinceJump = 1;
};

}  // namespace engine_core::common_ui
