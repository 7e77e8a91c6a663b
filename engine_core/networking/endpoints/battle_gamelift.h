/*
 * Declares the calls around a gamelift battle: preparing for it, looking up the matching, joining,
 * and sending back the session, the result and logs. The preparation calls name their battle by
 * three fields, while the matching and joining calls take a single id. The calls that send
 * something back get only the base record as their reply.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/battle/players.h"
#include "engine_core/networking/records/online_battles/items.h"
#include "engine_core/networking/records/online_battles/matching.h"
#include "engine_core/networking/records/online_battles/sessions.h"

namespace engine_core::networking {

struct BattleGameliftEditPreparationAPIPost : AppAPIPostBase {
    // This field, eventType and masterId together name the battle, as they do in the post of
    // setReserveItem. All three start at 0, so a forgotten one isn't noticed by the compiler.
    int64_t mBattleGameliftId = 0;
    int64_t eventType = 0;
    int64_t masterId = 0;
    // The options are sent as a whole record. To change one of them, a caller should start from
    // the current setting, or the others go out with their default values.
    PlayerGameliftOptionSetting setting;
};
RECORD_DERIVED(BattleGameliftEditPreparationAPIPost, AppAPIPostBase, mBattleGameliftId, eventType, masterId, setting)
struct BattleGameliftEditPreparationAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BattleGameliftEditPreparationAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftEditPreparation, "battle-gamelift/editPreparation")

struct BattleGameliftGetDataTestAPIPost : AppAPIPostBase {
    // The two sides are given directly by their ids, so this call needs no matching or session.
    int64_t gMasterIdLeft = 0;
    int64_t gMasterIdRight = 0;
    int64_t mColosseumEventId = 0;
    int64_t deckUseType = 0;
    // Adds more deck use types to the single deckUseType above. It is empty unless the caller
    // fills it.
    List<int64_t> deckUseTypeListSub;
};
RECORD_DERIVED(BattleGameliftGetDataTestAPIPost, AppAPIPostBase, gMasterIdLeft, gMasterIdRight, mColosseumEventId,
               deckUseType, deckUseTypeListSub)
struct BattleGameliftGetDataTestAPIResponse : AppAPIResponseBase {
    // The reply holds the battle data itself, not a connection as in joinBattle.
    BattleV2ClientData clientData;
};
RECORD_DERIVED(BattleGameliftGetDataTestAPIResponse, AppAPIResponseBase, clientData)
ENDPOINT(BattleGameliftGetDataTest, "battle-gamelift/getDataTest")

struct BattleGameliftGetMatchingInfoAPIPost : AppAPIPostBase {
    // The post has the same single field as that of joinBattle, but the reply describes the
    // matching and doesn't contain a connection.
    int64_t id = 0;
};
RECORD_DERIVED(BattleGameliftGetMatchingInfoAPIPost, AppAPIPostBase, id)
struct BattleGameliftGetMatchingInfoAPIResponse : AppAPIResponseBase {
    BattleGameliftMatchingInfo matching;
};
RECORD_DERIVED(BattleGameliftGetMatchingInfoAPIResponse, AppAPIResponseBase, matching)
ENDPOINT(BattleGameliftGetMatchingInfo, "battle-gamelift/getMatchingInfo")

struct BattleGameliftJoinBattleAPIPost : AppAPIPostBase {
    int64_t id = 0;
};
RECORD_DERIVED(BattleGameliftJoinBattleAPIPost, AppAPIPostBase, id)
struct BattleGameliftJoinBattleAPIResponse : AppAPIResponseBase {
    // What the client needs to connect comes back only from this call; getMatchingInfo returns a
    // different record.
    BattleGameliftConnection connection;
};
RECORD_DERIVED(BattleGameliftJoinBattleAPIResponse, AppAPIResponseBase, connection)
ENDPOINT(BattleGameliftJoinBattle, "battle-gamelift/joinBattle")

struct BattleGameliftRegisterBattleResultAPIPost : AppAPIPostBase {
    // Everything about the result is inside this record, and the post has no separate battle id or
    // session beside it.
    BattleGameliftMatchingResult gameliftMatchingResult;
};
RECORD_DERIVED(BattleGameliftRegisterBattleResultAPIPost, AppAPIPostBase, gameliftMatchingResult)
struct BattleGameliftRegisterBattleResultAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BattleGameliftRegisterBattleResultAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftRegisterBattleResult, "battle-gamelift/registerBattleResult")

struct BattleGameliftRegisterSessionAPIPost : AppAPIPostBase {
    // The same session type goes with the logs in saveCloudLog, so a caller can use one object for
    // both posts.
    BattleGameliftSession session;
};
RECORD_DERIVED(BattleGameliftRegisterSessionAPIPost, AppAPIPostBase, session)
struct BattleGameliftRegisterSessionAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BattleGameliftRegisterSessionAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftRegisterSession, "battle-gamelift/registerSession")

struct BattleGameliftSaveCloudLogAPIPost : AppAPIPostBase {
    BattleGameliftSession session;
    // Several log entries share the one session above, so entries of different sessions have to be
    // sent in separate calls.
    List<BattleGameliftCloudLog> logList;
};
RECORD_DERIVED(BattleGameliftSaveCloudLogAPIPost, AppAPIPostBase, session, logList)
struct BattleGameliftSaveCloudLogAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BattleGameliftSaveCloudLogAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftSaveCloudLog, "battle-gamelift/saveCloudLog")

struct BattleGameliftSetReserveItemAPIPost : AppAPIPostBase {
    int64_t mBattleGameliftId = 0;
    int64_t eventType = 0;
    int64_t masterId = 0;
    // The items are sent as a list of their own and aren't part of the setting in editPreparation,
    // so changing both takes two calls.
    List<BattleGameliftItemEffect> reserveItemList;
};
RECORD_DERIVED(BattleGameliftSetReserveItemAPIPost, AppAPIPostBase, mBattleGameliftId, eventType, masterId,
               reserveItemList)
struct BattleGameliftSetReserveItemAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BattleGameliftSetReserveItemAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftSetReserveItem, "battle-gamelift/setReserveItem")

}  // namespace engine_core::networking
