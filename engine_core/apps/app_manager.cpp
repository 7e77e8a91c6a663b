#include "engine_core/apps/app_manager.h"

#include "framework/api/api_manager.h"
#include "platform/objects/component_class.h"
#include "platform/ui/pointers.h"

namespace engine_core::apps {

COMPONENT(AppManager)

bool AppManager::IsLogin() {
    const DefaultAPISetting& setting = APIManager::Instance().Setting();
    return !setting.loginId.empty() && !setting.sessionId.empty();
}

bool AppManager::MultiTouchEnabled() {
    return Pointers::IsMultiTouch();
}

void AppManager::SetMultiTouchEnabled(bool isEnabled) {
    Pointers::SetMultiTouch(isEnabled);
}

}  // namespace engine_core::apps
