/*
 * Describes the chat calls: posting and deleting messages, listing rooms, and fetching messages
 * before or after a given id. Requests name a conversation with an integer type plus
 * targetUMasterId, and the message fetches add an id and a limit. Replies reuse a few shared
 * record types, so message lists and room entries from different calls can go through the same
 * handling code.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/community/chat.h"

namespace engine_core::networking {

struct ChatDeleteMessageAPIPost : AppAPIPostBase {
    // Type, id and target are all int64_t and default to 0, so a forgotten or swapped one compiles
    // without complaint; set each by name.
    int64_t type = 0;
    int64_t id = 0;
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(ChatDeleteMessageAPIPost, AppAPIPostBase, type, id, targetUMasterId)
struct ChatDeleteMessageAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(ChatDeleteMessageAPIResponse, AppAPIResponseBase)
ENDPOINT(ChatDeleteMessage, "chat/deleteMessage")

struct ChatGetIndividualChatRoomListAPIPost : AppAPIPostBase {
    // Starts at 0, so the caller has to set it to ask for a nonzero number of rooms.
    int64_t limit = 0;
    int64_t offset = 0;
};
RECORD_DERIVED(ChatGetIndividualChatRoomListAPIPost, AppAPIPostBase, limit, offset)
struct ChatGetIndividualChatRoomListAPIResponse : AppAPIResponseBase {
    List<ChatIndividualChatRoomInfo> individualChatRoomInfoList;
};
RECORD_DERIVED(ChatGetIndividualChatRoomListAPIResponse, AppAPIResponseBase, individualChatRoomInfoList)
ENDPOINT(ChatGetIndividualChatRoomList, "chat/getIndividualChatRoomList")

struct ChatGetLatestChatInfoAPIPost : AppAPIPostBase {};
RECORD_DERIVED(ChatGetLatestChatInfoAPIPost, AppAPIPostBase)
struct ChatGetLatestChatInfoAPIResponse : AppAPIResponseBase {
    ChatLatestChatInfo latestChatInfo;
};
RECORD_DERIVED(ChatGetLatestChatInfoAPIResponse, AppAPIResponseBase, latestChatInfo)
ENDPOINT(ChatGetLatestChatInfo, "chat/getLatestChatInfo")

struct ChatGetLatestMessageForHomeAPIPost : AppAPIPostBase {};
RECORD_DERIVED(ChatGetLatestMessageForHomeAPIPost, AppAPIPostBase)
struct ChatGetLatestMessageForHomeAPIResponse : AppAPIResponseBase {
    // The message type arrives here as a string, while the request records in this header carry
    // type as an int64_t; the two cannot be compared directly.
    std::string chatMessageTypeName;
    // A plain member and not an Optional, so the struct itself cannot mark the absence of a
    // message.
    ChatChatMessageInfo chatMessageInfo;
};
RECORD_DERIVED(ChatGetLatestMessageForHomeAPIResponse, AppAPIResponseBase, chatMessageTypeName, chatMessageInfo)
ENDPOINT(ChatGetLatestMessageForHome, "chat/getLatestMessageForHome")

struct ChatGetMessageByLessThanIdAPIPost : AppAPIPostBase {
    int64_t type = 0;
    // Acts as the paging boundary. To go further back, a caller passes the smallest id it already
    // holds: holding 120 to 150, it sends 120 to ask for messages below 120.
    int64_t id = 0;
    int64_t targetUMasterId = 0;
    int64_t limit = 0;
};
RECORD_DERIVED(ChatGetMessageByLessThanIdAPIPost, AppAPIPostBase, type, id, targetUMasterId, limit)
struct ChatGetMessageByLessThanIdAPIResponse : AppAPIResponseBase {
    List<ChatChatMessageInfo> chatMessageInfoList;
};
RECORD_DERIVED(ChatGetMessageByLessThanIdAPIResponse, AppAPIResponseBase, chatMessageInfoList)
ENDPOINT(ChatGetMessageByLessThanId, "chat/getMessageByLessThanId")

struct ChatGetMessageByMoreThanIdAPIPost : AppAPIPostBase {
    // Same fields in the same order as the LessThan request. No direction flag exists, so the
    // choice of endpoint alone decides which side of id is fetched.
    int64_t type = 0;
    int64_t id = 0;
    int64_t targetUMasterId = 0;
    int64_t limit = 0;
};
RECORD_DERIVED(ChatGetMessageByMoreThanIdAPIPost, AppAPIPostBase, type, id, targetUMasterId, limit)
struct ChatGetMessageByMoreThanIdAPIResponse : AppAPIResponseBase {
    List<ChatChatMessageInfo> chatMessageInfoList;
};
RECORD_DERIVED(ChatGetMessageByMoreThanIdAPIResponse, AppAPIResponseBase, chatMessageInfoList)
ENDPOINT(ChatGetMessageByMoreThanId, "chat/getMessageByMoreThanId")

struct ChatGetServerLatestMessageForHomeAPIPost : AppAPIPostBase {};
RECORD_DERIVED(ChatGetServerLatestMessageForHomeAPIPost, AppAPIPostBase)
struct ChatGetServerLatestMessageForHomeAPIResponse : AppAPIResponseBase {
    // Matches the reply of ChatGetLatestMessageForHome field for field, yet it is a separate type;
    // a handler for both needs a template or has to take the two fields separately.
    std::string chatMessageTypeName;
    ChatChatMessageInfo chatMessageInfo;
};
RECORD_DERIVED(ChatGetServerLatestMessageForHomeAPIResponse, AppAPIResponseBase, chatMessageTypeName, chatMessageInfo)
ENDPOINT(ChatGetServerLatestMessageForHome, "chat/getServerLatestMessageForHome")

struct ChatPostMessageAPIPost : AppAPIPostBase {
    int64_t type = 0;
    // Text, stamp id and voice flag travel side by side, and nothing in the struct makes them
    // exclusive, so the caller must leave the unused ones at their defaults.
    std::string message;
    int64_t mStampId = 0;
    bool isVoice = false;
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(ChatPostMessageAPIPost, AppAPIPostBase, type, message, mStampId, isVoice, targetUMasterId)
struct ChatPostMessageAPIResponse : AppAPIResponseBase {
    // Not the ChatChatMessageInfo type that the message lists use, so code that handles fetched
    // messages does not take it as it stands.
    ChatChatMessagePostInfo chatMessagePostInfo;
    // Same type as the entries of ChatGetIndividualChatRoomList, which lets the sender refresh
    // that one room from the reply.
    ChatIndividualChatRoomInfo individualChatRoomInfo;
};
RECORD_DERIVED(ChatPostMessageAPIResponse, AppAPIResponseBase, chatMessagePostInfo, individualChatRoomInfo)
ENDPOINT(ChatPostMessage, "chat/postMessage")

}  // namespace engine_core::networking
