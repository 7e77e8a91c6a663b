#include "engine_core/common_data/community/user_chat_stamp_data.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

DEFINE_USER_DATA(ChatStampDataList, UserChatStampDataList)

void UserChatStampDataList::UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response) {
    if (!response.itemContainer || response.itemContainer->chatStamp.IsAbsent()) return;
    const auto& own = response.itemContainer->chatStamp;
    for (const auto& stamp : Tables().ChatStampMaster().Values()) {
        if ((stamp.isFreeFlg || own.Contains(stamp.id)) && !ids.Contains(stamp.id)) ids.Add(stamp.id);
    }
    ids.Sort();
}

}  // namespace engine_core::common_data
