/*
 * Declares the calls for player against player battles over gamelift: finding or cancelling a
 * match, answering invitations to free battles, fetching battle data, and saving sessions and
 * results. Three kinds of key run through them: roomId for a battle, matchingMemberId for an
 * invitation, and an id list for asking about the status of several members. Matching and the
 * query for a pending match return the same result type, and so do the two calls that finish a
 * battle.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/online_battles/battles.h"
#include "engine_core/networking/records/online_battles/matching.h"
#include "engine_core/networking/records/online_battles/sessions.h"

namespace engine_core::networking {

struct BattleGameliftPvpApplyBattleResultAPIPost : AppAPIPostBase {
    // Only the room is sent. The result itself isn't in this post, but in that of
    // saveBattleResult.
    int64_t roomId = 0;
};
RECORD_DERIVED(BattleGameliftPvpApplyBattleResultAPIPost, AppAPIPostBase, roomId)
struct BattleGameliftPvpApplyBattleResultAPIResponse : AppAPIResponseBase {
    // The same type as in the reply of saveOffineBattleResult, so one piece of code can show the
    // outcome of both.
    BattleGameliftPvpFinishBattleResultData battleResult;
};
RECORD_DERIVED(BattleGameliftPvpApplyBattleResultAPIResponse, AppAPIResponseBase, battleResult)
ENDPOINT(BattleGameliftPvpApplyBattleResult, "battle-gamelift-pvp/applyBattleResult")

struct BattleGameliftPvpCancelAPIPost : AppAPIPostBase {};
// Nothing tells which matching to cancel, so the caller has no id to keep for this.
RECORD_DERIVED(BattleGameliftPvpCancelAPIPost, AppAPIPostBase)
struct BattleGameliftPvpCancelAPIResponse : AppAPIResponseBase {
    // Starts as false, so a record that was never filled doesn't look like a successful cancel. A
    // reply can arrive and still say that the cancel didn't work, so the caller has to check this
    // field.
    bool success = false;
};
RECORD_DERIVED(BattleGameliftPvpCancelAPIResponse, AppAPIResponseBase, success)
ENDPOINT(BattleGameliftPvpCancel, "battle-gamelift-pvp/cancel")

struct BattleGameliftPvpDeleteFreeBattlNotificationAPIPost : AppAPIPostBase {
    // Has the same name and type as the field in the reply of getFreeBattleNotification.
    int64_t matchingMemberId = 0;
};
RECORD_DERIVED(BattleGameliftPvpDeleteFreeBattlNotificationAPIPost, AppAPIPostBase, matchingMemberId)
struct BattleGameliftPvpDeleteFreeBattlNotificationAPIResponse : AppAPIResponseBase {};
// Endpoint::Find compares the whole path, so the path below has to be written elsewhere exactly as
// it stands here.
RECORD_DERIVED(BattleGameliftPvpDeleteFreeBattlNotificationAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftPvpDeleteFreeBattlNotification, "battle-gamelift-pvp/deleteFreeBattlNotification")

struct BattleGameliftPvpForcedMatchingEndAPIPost : AppAPIPostBase {};
RECORD_DERIVED(BattleGameliftPvpForcedMatchingEndAPIPost, AppAPIPostBase)
struct BattleGameliftPvpForcedMatchingEndAPIResponse : AppAPIResponseBase {};
// Unlike cancel, this call has no success field, so its reply says nothing of its own about the
// outcome.
RECORD_DERIVED(BattleGameliftPvpForcedMatchingEndAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftPvpForcedMatchingEnd, "battle-gamelift-pvp/forcedMatchingEnd")

struct BattleGameliftPvpFreeBattleInvitationRejectAPIPost : AppAPIPostBase {
    // Rejecting and deleting the notification are separate calls with the same field. Accepting
    // has no call of its own in this header; the matching post has acceptMatchingMemberId for it.
    int64_t matchingMemberId = 0;
};
RECORD_DERIVED(BattleGameliftPvpFreeBattleInvitationRejectAPIPost, AppAPIPostBase, matchingMemberId)
struct BattleGameliftPvpFreeBattleInvitationRejectAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BattleGameliftPvpFreeBattleInvitationRejectAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftPvpFreeBattleInvitationReject, "battle-gamelift-pvp/freeBattleInvitationReject")

struct BattleGameliftPvpGetBattleDataAPIPost : AppAPIPostBase {
    // The same key as in applyBattleResult, so a caller has to keep the room id from the start of
    // the battle to its end.
    int64_t roomId = 0;
};
RECORD_DERIVED(BattleGameliftPvpGetBattleDataAPIPost, AppAPIPostBase, roomId)
struct BattleGameliftPvpGetBattleDataAPIResponse : AppAPIResponseBase {
    BattleGameliftPvpBattleData battleData;
};
RECORD_DERIVED(BattleGameliftPvpGetBattleDataAPIResponse, AppAPIResponseBase, battleData)
ENDPOINT(BattleGameliftPvpGetBattleData, "battle-gamelift-pvp/getBattleData")

struct BattleGameliftPvpGetFreeBattleNotificationAPIPost : AppAPIPostBase {};
RECORD_DERIVED(BattleGameliftPvpGetFreeBattleNotificationAPIPost, AppAPIPostBase)
struct BattleGameliftPvpGetFreeBattleNotificationAPIResponse : AppAPIResponseBase {
    // A single id and not a list, so one reply can tell about one invitation at most. It is 0
    // until a reply fills it.
    int64_t matchingMemberId = 0;
};
RECORD_DERIVED(BattleGameliftPvpGetFreeBattleNotificationAPIResponse, AppAPIResponseBase, matchingMemberId)
ENDPOINT(BattleGameliftPvpGetFreeBattleNotification, "battle-gamelift-pvp/getFreeBattleNotification")

struct BattleGameliftPvpGetInBattleMatchingPendingAPIPost : AppAPIPostBase {};
RECORD_DERIVED(BattleGameliftPvpGetInBattleMatchingPendingAPIPost, AppAPIPostBase)
struct BattleGameliftPvpGetInBattleMatchingPendingAPIResponse : AppAPIResponseBase {
    // The same type as in the reply of matching, so a client that comes back to a pending match
    // can go on with the same code as one that has just been matched.
    BattleGameliftPvpMatchingResult matchingResult;
};
RECORD_DERIVED(BattleGameliftPvpGetInBattleMatchingPendingAPIResponse, AppAPIResponseBase, matchingResult)
ENDPOINT(BattleGameliftPvpGetInBattleMatchingPending, "battle-gamelift-pvp/getInBattleMatchingPending")

struct BattleGameliftPvpGetMatchingMemberStatusListAPIPost : AppAPIPostBase {
    // Asks about several members at once, which saves a request for each of them.
    List<int64_t> idList;
};
RECORD_DERIVED(BattleGameliftPvpGetMatchingMemberStatusListAPIPost, AppAPIPostBase, idList)
struct BattleGameliftPvpGetMatchingMemberStatusListAPIResponse : AppAPIResponseBase {
    // The list is separate from idList in the post, and nothing in the records ties the two by
    // position. Match the entries by their content and not by their index.
    List<BattleGameliftPvpMatchingMemberStatus> statusList;
};
RECORD_DERIVED(BattleGameliftPvpGetMatchingMemberStatusListAPIResponse, AppAPIResponseBase, statusList)
ENDPOINT(BattleGameliftPvpGetMatchingMemberStatusList, "battle-gamelift-pvp/getMatchingMemberStatusList")

struct BattleGameliftPvpMatchingAPIPost : AppAPIPostBase {
    // The fields are declared in the order in which designated initializers have to name them:
    // {.battleType = 1, .syncFactor = 2} compiles, but the reverse order isn't valid C++.
    int64_t battleType = 0;
    int64_t battleEventId = 0;
    int64_t syncFactor = 0;
    // Stays 0 unless the caller sets it, so a post for an ordinary matching can simply leave it
    // out.
    int64_t acceptMatchingMemberId = 0;
};
RECORD_DERIVED(BattleGameliftPvpMatchingAPIPost, AppAPIPostBase, battleType, battleEventId, syncFactor,
               acceptMatchingMemberId)
struct BattleGameliftPvpMatchingAPIResponse : AppAPIResponseBase {
    BattleGameliftPvpMatchingResult matchingResult;
};
RECORD_DERIVED(BattleGameliftPvpMatchingAPIResponse, AppAPIResponseBase, matchingResult)
ENDPOINT(BattleGameliftPvpMatching, "battle-gamelift-pvp/matching")

struct BattleGameliftPvpSaveBattleResultAPIPost : AppAPIPostBase {
    // The same record type as in the post of saveOffineBattleResult, so the two calls differ in
    // their path and reply, not in what is sent.
    BattleGameliftPvpRegisterBattleResult result;
};
RECORD_DERIVED(BattleGameliftPvpSaveBattleResultAPIPost, AppAPIPostBase, result)
struct BattleGameliftPvpSaveBattleResultAPIResponse : AppAPIResponseBase {};
// The reply has no battleResult. For a battle saved here, applyBattleResult is the call that
// returns one.
RECORD_DERIVED(BattleGameliftPvpSaveBattleResultAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftPvpSaveBattleResult, "battle-gamelift-pvp/saveBattleResult")

struct BattleGameliftPvpSaveOffineBattleResultAPIPost : AppAPIPostBase {
    BattleGameliftPvpRegisterBattleResult result;
};
RECORD_DERIVED(BattleGameliftPvpSaveOffineBattleResultAPIPost, AppAPIPostBase, result)
struct BattleGameliftPvpSaveOffineBattleResultAPIResponse : AppAPIResponseBase {
    // Saving and getting the outcome take one call here, while the other way takes
    // saveBattleResult and then applyBattleResult with the room id.
    BattleGameliftPvpFinishBattleResultData battleResult;
};
RECORD_DERIVED(BattleGameliftPvpSaveOffineBattleResultAPIResponse, AppAPIResponseBase, battleResult)
ENDPOINT(BattleGameliftPvpSaveOffineBattleResult, "battle-gamelift-pvp/saveOffineBattleResult")

struct BattleGameliftPvpSaveSessionAPIPost : AppAPIPostBase {
    // A different type from the BattleGameliftSession that registerSession takes, so the two
    // session records can't be swapped.
    BattleGameliftPvpSaveSession session;
};
RECORD_DERIVED(BattleGameliftPvpSaveSessionAPIPost, AppAPIPostBase, session)
struct BattleGameliftPvpSaveSessionAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BattleGameliftPvpSaveSessionAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftPvpSaveSession, "battle-gamelift-pvp/saveSession")

struct BattleGameliftPvpUpdateSettingAPIPost : AppAPIPostBase {
    // Both settings go out together and start at 0. To change one of them, a caller has to fill in
    // the current value of the other as well, or it is sent as 0.
    int64_t freeBattleInvitation = 0;
    int64_t freeBattleHomeNotification = 0;
};
RECORD_DERIVED(BattleGameliftPvpUpdateSettingAPIPost, AppAPIPostBase, freeBattleInvitation, freeBattleHomeNotification)
struct BattleGameliftPvpUpdateSettingAPIResponse : AppAPIResponseBase {};
// The new settings aren't sent back, so the client has to keep the values that it posted.
RECORD_DERIVED(BattleGameliftPvpUpdateSettingAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleGameliftPvpUpdateSetting, "battle-gamelift-pvp/updateSetting")

}  // namespace engine_core::networking
