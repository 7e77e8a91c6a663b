#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct ChatChatMessageInfo {
    int64_t id = 0;
    int64_t uMasterId = 0;
    std::string userName;
    std::string userCustomIconUrl;
    int64_t gender = 0;
    int64_t mIconId = 0;
    int64_t mEmblemId = 0;
    bool isOnline = false;
    std::string message;
    int64_t mStampId = 0;
    std::string voiceUrl;
    ServerDate postAt;
};
RECORD(ChatChatMessageInfo, id, uMasterId, userName, userCustomIconUrl, gender, mIconId, mEmblemId, isOnline, message,
       mStampId, voiceUrl, postAt)

struct ChatChatMessagePostInfo {
    std::string voiceUploadUrl;
    int64_t id = 0;
    int64_t uMasterId = 0;
    std::string userName;
    std::string userCustomIconUrl;
    int64_t gender = 0;
    int64_t mIconId = 0;
    int64_t mEmblemId = 0;
    bool isOnline = false;
    std::string message;
    int64_t mStampId = 0;
    std::string voiceUrl;
    ServerDate postAt;
};
RECORD(ChatChatMessagePostInfo, voiceUploadUrl, id, uMasterId, userName, userCustomIconUrl, gender, mIconId, mEmblemId,
       isOnline, message, mStampId, voiceUrl, postAt)

struct ChatChatTabInfo {
    int64_t chatType = 0;
    bool isDisplayUnReadBadge = false;
};
RECORD(ChatChatTabInfo, chatType, isDisplayUnReadBadge)

struct ChatIndividualChatRoomInfo {
    int64_t id = 0;
    int64_t targetUMasterId = 0;
    std::string targetUserName;
    std::string targetUserCustomIconUrl;
    std::string lastPostedMessage;
    int64_t lastPostedMStampId = 0;
    bool lastPostedIsVoice = false;
    ServerDate lastPostedAt;
    bool isUnRead = false;
    bool targetUserIsOnline = false;
};
RECORD(ChatIndividualChatRoomInfo, id, targetUMasterId, targetUserName, targetUserCustomIconUrl, lastPostedMessage,
       lastPostedMStampId, lastPostedIsVoice, lastPostedAt, isUnRead, targetUserIsOnline)

struct ChatLatestChatInfo {
    std::string latestChatTypeName;
    ChatChatMessageInfo latestChatMessageInfo;
    List<ChatChatTabInfo> chatTabInfoList;
};
RECORD(ChatLatestChatInfo, latestChatTypeName, latestChatMessageInfo, chatTabInfoList)

struct ModelsGChat {
    int64_t gMasterId = 0;
    int64_t uMasterId = 0;
    int64_t type = 0;
    std::string message;
    int64_t id = 0;
    ServerDate createdAt;
    ServerDate updatedAt;
};
RECORD(ModelsGChat, gMasterId, uMasterId, type, message, id, createdAt, updatedAt)

struct ModelsUChat {
    int64_t id = 0;
    ServerDate createdAt;
    ServerDate updatedAt;
    int64_t uMasterId = 0;
    int64_t fromUMasterId = 0;
    int64_t readFlg = 0;
    int64_t type = 0;
    std::string body;
    int64_t deleteFlg = 0;
};
RECORD(ModelsUChat, id, createdAt, updatedAt, uMasterId, fromUMasterId, readFlg, type, body, deleteFlg)

struct UserChatUserStatus {
    int64_t uMasterId = 0;
    std::string name;
    int64_t mIconId = 0;
    std::string lastLogin;
    int64_t maxCombatPower = 0;
    int64_t level = 0;
    std::string customIconUrl;
};
RECORD(UserChatUserStatus, uMasterId, name, mIconId, lastLogin, maxCombatPower, level, customIconUrl)

}  // namespace engine_core::networking
