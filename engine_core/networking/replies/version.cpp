#include "engine_core/networking/endpoints/version.h"
#include "engine_core/apps/app_environment.h"
#include "engine_core/networking/app_version.h"
#include "framework/api/api_manager.h"
#include "platform/device/device.h"

namespace engine_core::networking {

// A version that the store is examining before its release uses a server of its own.
ON_REPLY(VersionGetAppVer) {
    AppVersion app(Device::Info().applicationVersion);
    AppVersion minimum(response.minimum);
    AppVersion latest(response.latest);
    AppVersion preview(response.preview);
    bool isReleased = app >= minimum && app <= latest;
    apps::AppEnvironment::SetAppReview(app == preview && !isReleased);
    APIManager::Instance().Setting().baseURL = apps::AppEnvironment::ApiBaseUrl();
}

}  // namespace engine_core::networking
