#include "engine_core/common_ui/badges/notification_badge_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(NotificationBadgeUI, normalBadgePrefab, numBadgePrefab, notificationCountText)

void NotificationBadgeUI::SetBadge(bool isEnable) {
    normalBadgePrefab->SetActive(isEnable);
    numBadgePrefab->SetActive(false);
}

void NotificationBadgeUI::SetBadge(int32_t notificationCount) {
    normalBadgePrefab->SetActive(false);
    numBadgePrefab->SetActive(notificationCount > 0);
    notificationCountText->SetPlainText(std::to_string(notificationCount));
}

}  // namespace engine_core::common_ui
