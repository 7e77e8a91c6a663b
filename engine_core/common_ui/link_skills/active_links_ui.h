#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
enum class LockTargetContentType : int64_t;
}

namespace engine_core::common_ui {

// A button with the number of link skills that work at the moment. A touch lists them. While link skills are locked, it
// tells how to unlock them.
class ActiveLinksUI : public Component, public TapTarget {
protected:
    using OpenList = std::function<Task<>(CancellationToken)>;
    void Show(common_data::LockTargetContentType content, int32_t count, OpenList openList);

private:
    Link<CommonButton> button;
    Link<OrnTextUI> countText;
    Link<SceneObject> lockCover;
};

}  // namespace engine_core::common_ui
