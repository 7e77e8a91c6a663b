/*
 * Describes the social calls: following, blocking, user search, direct chat, guild chat and yells.
 * Another user is addressed by targetUMasterId, and list replies reuse UserCommunityUserStatus or
 * UserChatUserStatus so they can share display code. Chat works by cursor: a client sends the last
 * ids it holds, both when fetching and when sending, and receives lists in return. Follow, block
 * and their opposites add nothing to the base response, so the lists must be updated locally or
 * fetched again.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/community/chat.h"
#include "engine_core/networking/records/community/guilds.h"
#include "engine_core/networking/records/community/users.h"
#include "framework/core/server_date.h"

namespace engine_core::networking {

struct CommunityBlockAPIPost : AppAPIPostBase {
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(CommunityBlockAPIPost, AppAPIPostBase, targetUMasterId)
struct CommunityBlockAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CommunityBlockAPIResponse, AppAPIResponseBase)
ENDPOINT(CommunityBlock, "community/block")

struct CommunityDeleteChatAPIPost : AppAPIPostBase {
    // Names the other user and no message id, so the request cannot single out one message.
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(CommunityDeleteChatAPIPost, AppAPIPostBase, targetUMasterId)
struct CommunityDeleteChatAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CommunityDeleteChatAPIResponse, AppAPIResponseBase)
ENDPOINT(CommunityDeleteChat, "community/deleteChat")

struct CommunityFollowAPIPost : AppAPIPostBase {
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(CommunityFollowAPIPost, AppAPIPostBase, targetUMasterId)
struct CommunityFollowAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CommunityFollowAPIResponse, AppAPIResponseBase)
ENDPOINT(CommunityFollow, "community/follow")

struct CommunityGetBlockListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CommunityGetBlockListAPIPost, AppAPIPostBase)
struct CommunityGetBlockListAPIResponse : AppAPIResponseBase {
    // The follow list and the user search return the same element type under the same field name,
    // so one view can serve all three.
    List<UserCommunityUserStatus> communityUserStatusList;
};
RECORD_DERIVED(CommunityGetBlockListAPIResponse, AppAPIResponseBase, communityUserStatusList)
ENDPOINT(CommunityGetBlockList, "community/getBlockList")

struct CommunityGetChatDetailAPIPost : AppAPIPostBase {
    int64_t targetUMasterId = 0;
    // Last direct message id the client holds, 0 when it has none. A client whose newest message
    // is 340 sends 340.
    int64_t lastUChatId = 0;
};
RECORD_DERIVED(CommunityGetChatDetailAPIPost, AppAPIPostBase, targetUMasterId, lastUChatId)
struct CommunityGetChatDetailAPIResponse : AppAPIResponseBase {
    List<ModelsUChat> uChatList;
    // A single status, since the request names one user; the chat list covers many users and
    // therefore returns a list.
    UserChatUserStatus chatUserStatus;
};
RECORD_DERIVED(CommunityGetChatDetailAPIResponse, AppAPIResponseBase, uChatList, chatUserStatus)
ENDPOINT(CommunityGetChatDetail, "community/getChatDetail")

struct CommunityGetChatListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CommunityGetChatListAPIPost, AppAPIPostBase)
struct CommunityGetChatListAPIResponse : AppAPIResponseBase {
    List<ModelsUChat> uChatList;
    // Kept separate from uChatList, with nothing in the struct tying positions together. Match
    // statuses to messages by user, not by index.
    List<UserChatUserStatus> chatUserStatusList;
};
RECORD_DERIVED(CommunityGetChatListAPIResponse, AppAPIResponseBase, uChatList, chatUserStatusList)
ENDPOINT(CommunityGetChatList, "community/getChatList")

struct CommunityGetFollowListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CommunityGetFollowListAPIPost, AppAPIPostBase)
struct CommunityGetFollowListAPIResponse : AppAPIResponseBase {
    List<UserCommunityUserStatus> communityUserStatusList;
};
RECORD_DERIVED(CommunityGetFollowListAPIResponse, AppAPIResponseBase, communityUserStatusList)
ENDPOINT(CommunityGetFollowList, "community/getFollowList")

struct CommunityGetGuildChatAPIPost : AppAPIPostBase {
    // Guild chat and the action log are two streams with their own cursors, so advance lastGChatId
    // and the log cursors independently.
    int64_t lastGChatId = 0;
    int64_t lastLogId = 0;
    // Date that goes with lastLogId. Take both from the same log entry, or the two cursors will
    // describe different points in the log.
    ServerDate lastLogCreatedAt;
};
RECORD_DERIVED(CommunityGetGuildChatAPIPost, AppAPIPostBase, lastGChatId, lastLogId, lastLogCreatedAt)
struct CommunityGetGuildChatAPIResponse : AppAPIResponseBase {
    // Messages and action logs arrive in separate lists, so a combined timeline has to be merged
    // by the client.
    List<ModelsGChat> gChatList;
    List<GuildLogGuildActionLog> gActionLogList;
    List<UserChatUserStatus> chatUserStatusList;
};
RECORD_DERIVED(CommunityGetGuildChatAPIResponse, AppAPIResponseBase, gChatList, gActionLogList, chatUserStatusList)
ENDPOINT(CommunityGetGuildChat, "community/getGuildChat")

struct CommunityGetTodayYellDetailAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CommunityGetTodayYellDetailAPIPost, AppAPIPostBase)
struct CommunityGetTodayYellDetailAPIResponse : AppAPIResponseBase {
    List<ModelsUYell> todayYelledList;
    // The counters come in total and can-yell pairs, for guild members and for followed users. All
    // start at 0, so an unfilled reply looks the same as real zeros.
    int64_t guildMemberCount = 0;
    int64_t guildCanYellCount = 0;
    int64_t followedCount = 0;
    int64_t followedCanYellCount = 0;
    int64_t yellCount = 0;
};
RECORD_DERIVED(CommunityGetTodayYellDetailAPIResponse, AppAPIResponseBase, todayYelledList, guildMemberCount,
               guildCanYellCount, followedCount, followedCanYellCount, yellCount)
ENDPOINT(CommunityGetTodayYellDetail, "community/getTodayYellDetail")

struct CommunityGetYellListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CommunityGetYellListAPIPost, AppAPIPostBase)
struct CommunityGetYellListAPIResponse : AppAPIResponseBase {
    List<ModelsUYell> uYellList;
    // Supplies the user details for the yells in the list above, which are a different record
    // type.
    List<UserChatUserStatus> chatUserStatusList;
};
RECORD_DERIVED(CommunityGetYellListAPIResponse, AppAPIResponseBase, uYellList, chatUserStatusList)
ENDPOINT(CommunityGetYellList, "community/getYellList")

struct CommunityRemoveBlockAPIPost : AppAPIPostBase {
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(CommunityRemoveBlockAPIPost, AppAPIPostBase, targetUMasterId)
struct CommunityRemoveBlockAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CommunityRemoveBlockAPIResponse, AppAPIResponseBase)
ENDPOINT(CommunityRemoveBlock, "community/removeBlock")

struct CommunitySearchUserAPIPost : AppAPIPostBase {
    std::string name;
    std::string friendCode;
    // Combat power bounds are strings, while the deck rank bounds are integers. Convert before
    // comparing: as text, "9" sorts after "10".
    std::string combatPowerFrom;
    std::string combatPowerTo;
    // Both rank bounds default to 0, so a search by name alone still carries 0 for each.
    int64_t deckRankFrom = 0;
    int64_t deckRankTo = 0;
};
RECORD_DERIVED(CommunitySearchUserAPIPost, AppAPIPostBase, name, friendCode, combatPowerFrom, combatPowerTo,
               deckRankFrom, deckRankTo)
struct CommunitySearchUserAPIResponse : AppAPIResponseBase {
    List<UserCommunityUserStatus> communityUserStatusList;
};
RECORD_DERIVED(CommunitySearchUserAPIResponse, AppAPIResponseBase, communityUserStatusList)
ENDPOINT(CommunitySearchUser, "community/searchUser")

struct CommunitySendChatAPIPost : AppAPIPostBase {
    int64_t type = 0;
    int64_t targetUMasterId = 0;
    std::string body;
    // Sending also takes the cursor, so the same exchange can bring back messages that arrived in
    // the meantime.
    int64_t lastUChatId = 0;
};
RECORD_DERIVED(CommunitySendChatAPIPost, AppAPIPostBase, type, targetUMasterId, body, lastUChatId)
struct CommunitySendChatAPIResponse : AppAPIResponseBase {
    // A list even though one message is sent; append all of its entries and then move lastUChatId
    // forward.
    List<ModelsUChat> uChatList;
    UserChatUserStatus chatUserStatus;
};
RECORD_DERIVED(CommunitySendChatAPIResponse, AppAPIResponseBase, uChatList, chatUserStatus)
ENDPOINT(CommunitySendChat, "community/sendChat")

struct CommunitySendGuildChatAPIPost : AppAPIPostBase {
    int64_t type = 0;
    std::string body;
    int64_t lastGChatId = 0;
    // Only the date of the last log entry is sent here; unlike the guild chat fetch, this request
    // has no lastLogId.
    ServerDate lastLogCreatedAt;
};
RECORD_DERIVED(CommunitySendGuildChatAPIPost, AppAPIPostBase, type, body, lastGChatId, lastLogCreatedAt)
struct CommunitySendGuildChatAPIResponse : AppAPIResponseBase {
    // Same three lists as CommunityGetGuildChat, so the reply to sending can go through the fetch
    // handler.
    List<ModelsGChat> gChatList;
    List<GuildLogGuildActionLog> gActionLogList;
    List<UserChatUserStatus> chatUserStatusList;
};
RECORD_DERIVED(CommunitySendGuildChatAPIResponse, AppAPIResponseBase, gChatList, gActionLogList, chatUserStatusList)
ENDPOINT(CommunitySendGuildChat, "community/sendGuildChat")

struct CommunitySendYellAPIPost : AppAPIPostBase {
    int64_t targetUMasterId = 0;
    // An integer that defaults to 0, so set it on purpose for each yell.
    int64_t category = 0;
};
RECORD_DERIVED(CommunitySendYellAPIPost, AppAPIPostBase, targetUMasterId, category)
struct CommunitySendYellAPIResponse : AppAPIResponseBase {
    // The outcome is an object of its own; read it instead of inferring the effect from the call
    // having returned.
    YellSendYellResult yellResult;
};
RECORD_DERIVED(CommunitySendYellAPIResponse, AppAPIResponseBase, yellResult)
ENDPOINT(CommunitySendYell, "community/sendYell")

struct CommunityUnfollowAPIPost : AppAPIPostBase {
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(CommunityUnfollowAPIPost, AppAPIPostBase, targetUMasterId)
struct CommunityUnfollowAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CommunityUnfollowAPIResponse, AppAPIResponseBase)
ENDPOINT(CommunityUnfollow, "community/unfollow")

}  // namespace engine_core::networking
