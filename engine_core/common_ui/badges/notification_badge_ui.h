#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// A badge that shows that something new waits behind a button or a tab. It is a dot, or a bubble with the number.
class NotificationBadgeUI : public Component {
public:
    Link<SceneObject> normalBadgePrefab;
    Link<SceneObject> numBadgePrefab;
    Link<OrnTextUI> notificationCountText;

    void SetBadge(bool isEnable);
    // 0 hides it.
    void SetBadge(int32_t notificationCount);
};

}  // namespace engine_core::common_ui
