/*
 * Carries account replies into the app's state: tokens go to local storage or to account
 * replacement, login ids to the API settings, and the terms flag to the save data.
 */
#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/services/adjust_manager.h"
#include "framework/api/api_manager.h"

namespace engine_core::networking {

using save_data::LocalSaveManager;

ON_REPLY(UserCreate) {
    LocalSaveManager::Instance().SaveImmutableData({response.appToken});
}

ON_REPLY(UserTransfer) {
    apps::AppManager::ReplaceUserAccount(response.appToken);
}
ON_REPLY(UserTransferPlatform) {
    apps::AppManager::ReplaceUserAccount(response.appToken);
}

ON_REPLY(UserLogin) {
    APIManager::Instance().Setting().sessionId = response.sessionId;
    APIManager::Instance().Setting().loginId = response.loginId;
    apps::AppTime::SetLoginDateCheck(response.lastLoginAt);
    services::AdjustManager::Instance().TrackEventWhenLogin(response.uMasterId, response.createdAt);
}

ON_REPLY(UserGetData) {
    // The flag has to be set before Save, or what is written would still hold the old value.
    LocalSaveManager::SaveData().IsTermsAgreed = response.user.isTermsAgreed;
    LocalSaveManager::Instance().Save();
}

}  // namespace engine_core::networking
