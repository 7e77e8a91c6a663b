/*
 * Declares the request and response records for the battle-reserve-formation calls and ties each
 * pair to its path. A caller fills a Post record, and the reply arrives as the Response record
 * whose name shares the same stem; that stem is also the first argument of the endpoint macro. The
 * two calls that change a formation answer with the same match info record as the two that read
 * it, so one handler can take the result of all four. The remaining calls fetch decks, history and
 * preview data.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/colosseum/decks.h"
#include "engine_core/networking/records/reserve_formations.h"

namespace engine_core::networking {

// Registered with ENDPOINT_ONCE, while the other calls in this file use ENDPOINT; keep that
// difference when copying this block. The scalar fields are all int64_t, so the compiler will not
// notice two swapped values. Set them by name rather than by position.
struct BattleReserveFormationEditDeckMemberAPIPost : AppAPIPostBase {
    int64_t id = 0;
    int64_t eventType = 0;
    int64_t eventId = 0;
    int64_t operationType = 0;
    int64_t slotIndex = 0;
    // Separate from slotIndex, and both start at 0, so a request that leaves the two untouched
    // names the same slot twice.
    int64_t targetSlotIndex = 0;
    int64_t memberTableType = 0;
    int64_t masterId = 0;
    int64_t optionValue = 0;
    int64_t optionId = 0;
    List<int64_t> mDeckSkinIdList;
};
// The macro sees only the names passed to it. A field added to the struct must be added here as
// well, or the record layer will not know about it. The list follows declaration order and comes
// after the struct, once its members exist.
RECORD_DERIVED(BattleReserveFormationEditDeckMemberAPIPost, AppAPIPostBase, id, eventType, eventId, operationType,
               slotIndex, targetSlotIndex, memberTableType, masterId, optionValue, optionId, mDeckSkinIdList)
struct BattleReserveFormationEditDeckMemberAPIResponse : AppAPIResponseBase {
    // Carries a whole match info record rather than just the edited slot, so the caller can
    // refresh its view from this reply without a second call to getMatchInfo.
    BattleReserveFormationMatchInfo matchInfo;
};
RECORD_DERIVED(BattleReserveFormationEditDeckMemberAPIResponse, AppAPIResponseBase, matchInfo)
ENDPOINT_ONCE(BattleReserveFormationEditDeckMember, "battle-reserve-formation/editDeckMember")

struct BattleReserveFormationGetBattlePreviewDataFromHistoryAPIPost : AppAPIPostBase {
    int64_t id = 0;
};
RECORD_DERIVED(BattleReserveFormationGetBattlePreviewDataFromHistoryAPIPost, AppAPIPostBase, id)
struct BattleReserveFormationGetBattlePreviewDataFromHistoryAPIResponse : AppAPIResponseBase {
    // Both data fields are plain strings at this level. Nothing in the record parses them, so
    // whoever reads the reply must decode them.
    std::string srcData;
    std::string destData;
    int64_t previewIndex = 0;
};
RECORD_DERIVED(BattleReserveFormationGetBattlePreviewDataFromHistoryAPIResponse, AppAPIResponseBase, srcData, destData,
               previewIndex)
ENDPOINT(BattleReserveFormationGetBattlePreviewDataFromHistory,
         "battle-reserve-formation/getBattlePreviewDataFromHistory")

struct BattleReserveFormationGetBattlePreviewDataFromLogAPIPost : AppAPIPostBase {
    // Same fields as the history variant above, yet a distinct type, because each endpoint stem
    // has its own pair of records. An id for one call should not be passed to the other.
    int64_t id = 0;
};
RECORD_DERIVED(BattleReserveFormationGetBattlePreviewDataFromLogAPIPost, AppAPIPostBase, id)
struct BattleReserveFormationGetBattlePreviewDataFromLogAPIResponse : AppAPIResponseBase {
    std::string srcData;
    std::string destData;
    int64_t previewIndex = 0;
};
RECORD_DERIVED(BattleReserveFormationGetBattlePreviewDataFromLogAPIResponse, AppAPIResponseBase, srcData, destData,
               previewIndex)
ENDPOINT(BattleReserveFormationGetBattlePreviewDataFromLog, "battle-reserve-formation/getBattlePreviewDataFromLog")

struct BattleReserveFormationGetDeckDetailAPIPost : AppAPIPostBase {
    // Three values select the deck: the id alone is not the full key, since side and round are
    // sent with it.
    int64_t id = 0;
    int64_t sideNumber = 0;
    int64_t roundNumber = 0;
};
RECORD_DERIVED(BattleReserveFormationGetDeckDetailAPIPost, AppAPIPostBase, id, sideNumber, roundNumber)
struct BattleReserveFormationGetDeckDetailAPIResponse : AppAPIResponseBase {
    BattleReserveFormationPlayerInfo playerInfo;
};
RECORD_DERIVED(BattleReserveFormationGetDeckDetailAPIResponse, AppAPIResponseBase, playerInfo)
ENDPOINT(BattleReserveFormationGetDeckDetail, "battle-reserve-formation/getDeckDetail")

struct BattleReserveFormationGetHistoryDeckAPIPost : AppAPIPostBase {
    int64_t id = 0;
};
RECORD_DERIVED(BattleReserveFormationGetHistoryDeckAPIPost, AppAPIPostBase, id)
struct BattleReserveFormationGetHistoryDeckAPIResponse : AppAPIResponseBase {
    // A ColosseumDeck, not the player info record that getDeckDetail returns, so code that
    // displays one result cannot take the other unchanged.
    ColosseumDeck deck;
};
RECORD_DERIVED(BattleReserveFormationGetHistoryDeckAPIResponse, AppAPIResponseBase, deck)
ENDPOINT(BattleReserveFormationGetHistoryDeck, "battle-reserve-formation/getHistoryDeck")

struct BattleReserveFormationGetHistoryListAPIPost : AppAPIPostBase {
    int64_t eventType = 0;
    int64_t eventId = 0;
    // Starts at 0, so a request built with only the event fields set carries 0 here.
    int64_t lastId = 0;
};
RECORD_DERIVED(BattleReserveFormationGetHistoryListAPIPost, AppAPIPostBase, eventType, eventId, lastId)
struct BattleReserveFormationGetHistoryListAPIResponse : AppAPIResponseBase {
    List<BattleReserveFormationHistory> historyList;
};
RECORD_DERIVED(BattleReserveFormationGetHistoryListAPIResponse, AppAPIResponseBase, historyList)
ENDPOINT(BattleReserveFormationGetHistoryList, "battle-reserve-formation/getHistoryList")

struct BattleReserveFormationGetMatchInfoAPIPost : AppAPIPostBase {
    int64_t id = 0;
};
RECORD_DERIVED(BattleReserveFormationGetMatchInfoAPIPost, AppAPIPostBase, id)
struct BattleReserveFormationGetMatchInfoAPIResponse : AppAPIResponseBase {
    BattleReserveFormationMatchInfo matchInfo;
};
RECORD_DERIVED(BattleReserveFormationGetMatchInfoAPIResponse, AppAPIResponseBase, matchInfo)
ENDPOINT(BattleReserveFormationGetMatchInfo, "battle-reserve-formation/getMatchInfo")

struct BattleReserveFormationGetMatchInfoByEventInfoAPIPost : AppAPIPostBase {
    // Looks up the match by the pair of event type and event id, for callers that do not hold the
    // match id that getMatchInfo takes.
    int64_t eventType = 0;
    int64_t eventId = 0;
};
RECORD_DERIVED(BattleReserveFormationGetMatchInfoByEventInfoAPIPost, AppAPIPostBase, eventType, eventId)
struct BattleReserveFormationGetMatchInfoByEventInfoAPIResponse : AppAPIResponseBase {
    BattleReserveFormationMatchInfo matchInfo;
};
RECORD_DERIVED(BattleReserveFormationGetMatchInfoByEventInfoAPIResponse, AppAPIResponseBase, matchInfo)
ENDPOINT(BattleReserveFormationGetMatchInfoByEventInfo, "battle-reserve-formation/getMatchInfoByEventInfo")

struct BattleReserveFormationSetDeckAPIPost : AppAPIPostBase {
    int64_t id = 0;
    int64_t roundNumber = 0;
    int64_t partyNumber = 0;
};
RECORD_DERIVED(BattleReserveFormationSetDeckAPIPost, AppAPIPostBase, id, roundNumber, partyNumber)
struct BattleReserveFormationSetDeckAPIResponse : AppAPIResponseBase {
    BattleReserveFormationMatchInfo matchInfo;
};
RECORD_DERIVED(BattleReserveFormationSetDeckAPIResponse, AppAPIResponseBase, matchInfo)
ENDPOINT(BattleReserveFormationSetDeck, "battle-reserve-formation/setDeck")

}  // namespace engine_core::networking
