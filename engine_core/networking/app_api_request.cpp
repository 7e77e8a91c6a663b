#include "engine_core/networking/app_api_request.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"

namespace engine_core::networking {

void ApplyCommonPart(const RootResponseData& header, const AppAPIResponseBase& response) {
    apps::AppTime::SyncTime(header.dateTime);
    common_data::UserDataManager::Instance().UserData().UpdateDataFromApiResponseBase(response);
}

}  // namespace engine_core::networking
