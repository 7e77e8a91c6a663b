/*
 * Lists and receives gifts from two separate stores, ordinary and locked. Each store has its own
 * list call, its own id for receiving one gift and a call without an id for receiving all. Receive
 * answers bring back counters and the newest lock date, not the remaining gifts, so a list on
 * display has to be updated by the caller or loaded again.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/gifts.h"
#include "framework/core/server_date.h"

namespace engine_core::networking {

struct GiftBoxGetGiftHistoryListAPIPost : AppAPIPostBase {
    // Starts at 0. Only the history is read by page; the two lists of unreceived gifts take no
    // page.
    int64_t page = 0;
};
RECORD_DERIVED(GiftBoxGetGiftHistoryListAPIPost, AppAPIPostBase, page)
struct GiftBoxGetGiftHistoryListAPIResponse : AppAPIResponseBase {
    List<GiftReceived> giftList;
    // Upper bound for later page requests; it comes with each page, so take the newest value
    // rather than the first one.
    int64_t maxPage = 0;
};
RECORD_DERIVED(GiftBoxGetGiftHistoryListAPIResponse, AppAPIResponseBase, giftList, maxPage)
ENDPOINT(GiftBoxGetGiftHistoryList, "gift-box/getGiftHistoryList")

struct GiftBoxGetGiftListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(GiftBoxGetGiftListAPIPost, AppAPIPostBase)
struct GiftBoxGetGiftListAPIResponse : AppAPIResponseBase {
    List<GiftUnreceived> giftList;
};
RECORD_DERIVED(GiftBoxGetGiftListAPIResponse, AppAPIResponseBase, giftList)
ENDPOINT(GiftBoxGetGiftList, "gift-box/getGiftList")

struct GiftBoxGetLockedGiftListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(GiftBoxGetLockedGiftListAPIPost, AppAPIPostBase)
struct GiftBoxGetLockedGiftListAPIResponse : AppAPIResponseBase {
    // Locked gifts have their own element type, so they cannot share a container with the
    // GiftUnreceived entries of getGiftList.
    List<GiftUnreceivedLockGift> giftList;
    int64_t unreceivedGiftLockedCount = 0;
    // Unlike the counters beside it, this has no initializer here; its starting value is whatever
    // ServerDate's default constructor sets.
    ServerDate newestGiftLockedAt;
    int64_t unopenedGiftBoxCount = 0;
};
RECORD_DERIVED(GiftBoxGetLockedGiftListAPIResponse, AppAPIResponseBase, giftList, unreceivedGiftLockedCount,
               newestGiftLockedAt, unopenedGiftBoxCount)
ENDPOINT(GiftBoxGetLockedGiftList, "gift-box/getLockedGiftList")

struct GiftBoxReceiveAPIPost : AppAPIPostBase {
    int64_t uGiftBoxId = 0;
};
RECORD_DERIVED(GiftBoxReceiveAPIPost, AppAPIPostBase, uGiftBoxId)
struct GiftBoxReceiveAPIResponse : AppAPIResponseBase {
    // Receiving an ordinary gift also refreshes the locked counters, so one answer is enough to
    // update both badges.
    int64_t unreceivedGiftCount = 0;
    int64_t unreceivedGiftLockedCount = 0;
    ServerDate newestGiftLockedAt;
    int64_t unopenedGiftBoxCount = 0;
};
RECORD_DERIVED(GiftBoxReceiveAPIResponse, AppAPIResponseBase, unreceivedGiftCount, unreceivedGiftLockedCount,
               newestGiftLockedAt, unopenedGiftBoxCount)
ENDPOINT(GiftBoxReceive, "gift-box/receive")

struct GiftBoxReceiveAllAPIPost : AppAPIPostBase {};
RECORD_DERIVED(GiftBoxReceiveAllAPIPost, AppAPIPostBase)
struct GiftBoxReceiveAllAPIResponse : AppAPIResponseBase {
    // The same four fields as in the single receive answer; a field added to one is likely needed
    // in both.
    int64_t unreceivedGiftCount = 0;
    int64_t unreceivedGiftLockedCount = 0;
    ServerDate newestGiftLockedAt;
    int64_t unopenedGiftBoxCount = 0;
};
RECORD_DERIVED(GiftBoxReceiveAllAPIResponse, AppAPIResponseBase, unreceivedGiftCount, unreceivedGiftLockedCount,
               newestGiftLockedAt, unopenedGiftBoxCount)
ENDPOINT(GiftBoxReceiveAll, "gift-box/receiveAll")

struct GiftBoxReceiveLockedGiftAPIPost : AppAPIPostBase {
    // An id from the locked store. It is an int64_t like uGiftBoxId, so mixing the two up compiles
    // without complaint.
    int64_t uGiftBoxLockedId = 0;
};
RECORD_DERIVED(GiftBoxReceiveLockedGiftAPIPost, AppAPIPostBase, uGiftBoxLockedId)
struct GiftBoxReceiveLockedGiftAPIResponse : AppAPIResponseBase {
    // No unreceivedGiftCount here: the locked receive calls leave the ordinary count alone, so the
    // caller must not reset it to 0 from this answer.
    int64_t unreceivedGiftLockedCount = 0;
    ServerDate newestGiftLockedAt;
    int64_t unopenedGiftBoxCount = 0;
};
RECORD_DERIVED(GiftBoxReceiveLockedGiftAPIResponse, AppAPIResponseBase, unreceivedGiftLockedCount, newestGiftLockedAt,
               unopenedGiftBoxCount)
ENDPOINT(GiftBoxReceiveLockedGift, "gift-box/receiveLockedGift")

struct GiftBoxReceiveLockedGiftAllAPIPost : AppAPIPostBase {};
RECORD_DERIVED(GiftBoxReceiveLockedGiftAllAPIPost, AppAPIPostBase)
struct GiftBoxReceiveLockedGiftAllAPIResponse : AppAPIResponseBase {
    int64_t unreceivedGiftLockedCount = 0;
    ServerDate newestGiftLockedAt;
    int64_t unopenedGiftBoxCount = 0;
};
RECORD_DERIVED(GiftBoxReceiveLockedGiftAllAPIResponse, AppAPIResponseBase, unreceivedGiftLockedCount,
               newestGiftLockedAt, unopenedGiftBoxCount)
ENDPOINT(GiftBoxReceiveLockedGiftAll, "gift-box/receiveLockedGiftAll")

}  // namespace engine_core::networking
