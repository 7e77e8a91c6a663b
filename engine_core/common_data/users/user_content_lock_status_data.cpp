#include "engine_core/common_data/users/user_content_lock_status_data.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

DEFINE_USER_DATA(ContentLockStatusData, UserContentLockStatusData)

std::string UnlockConditionOf(LockTargetContentType type) {
    const auto& locks = Tables().SystemLockMaster();
    auto lock = locks.FindFirst([&](const auto& row) { return row.systemNumber == int64_t(type); });
    if (!lock) return {};
    return ServerText(lock->description);
}

void UserContentLockStatusData::UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    for (int64_t number : response.itemContainer->unlockedSystemNumber) {
        AddUnlockedContentTypes(static_cast<LockTargetContentType>(number));
    }
}

}  // namespace engine_core::common_data
