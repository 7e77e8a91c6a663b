#include "engine_core/networking/app_api_request.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/networking/endpoints/user.h"

namespace engine_core::networking {

void ApplyCommonPart(const RootResponseData& header, const AppAPIResponseBase& response) {
    apps::AppTime::SyncTime(header.dateTime);
    common_data::UserDataManager::Instance().UserData().UpdateDataFromApiResponseBase(response);
}

Task<std::string> GenerateOneTimeToken(CancellationToken token) {
    co_return (co_await UserGenerateOneTimeTokenAPI::ConnectAsync(std::move(token))).oneTimeToken;
}

}  // namespace engine_core::networking
