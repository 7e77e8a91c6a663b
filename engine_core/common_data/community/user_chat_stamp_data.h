#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/account/chat.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// A picture that players can send in a chat.
class ChatStampMasterWrapData : public MasterWrapData<ChatStampMasterWrapData, master_data::ChatStampMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    std::string Name() const { return ServerText(Row().name); }
};

// The stamps that the player can send: those that everybody has, and those that he has earned.
class UserChatStampDataList {
public:
    List<int64_t> Ids() const;

    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);

private:
    List<int64_t> own = List<int64_t>::Empty();
};

}  // namespace engine_core::common_data
