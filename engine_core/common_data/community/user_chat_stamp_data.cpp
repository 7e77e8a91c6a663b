#include "engine_core/common_data/community/user_chat_stamp_data.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

DEFINE_USER_DATA(ChatStampDataList, UserChatStampDataList)

List<int64_t> UserChatStampDataList::Ids() const {
    auto ids = List<int64_t>::Empty();
    for (const auto& stamp : Tables().ChatStampMaster().Values()) {
        if (stamp.IsFree() || own.Contains(stamp.id)) ids.Add(stamp.id);
    }
    ids.Sort();
    return ids;
}

// The first stamps may arrive before the tables.
void UserChatStampDataList::UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response) {
    if (!response.itemContainer || response.itemContainer->chatStamp.IsAbsent()) return;
    for (int64_t id : response.itemContainer->chatStamp) {
        if (!own.Contains(id)) own.Add(id);
    }
}

}  // namespace engine_core::common_data
