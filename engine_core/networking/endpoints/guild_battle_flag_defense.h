/*
 * Declares the request and response records for the guild-battle-flag-defense calls and ties each
 * pair to its path. A struct derived from AppAPIPostBase holds what is sent and one derived from
 * AppAPIResponseBase holds what comes back; RECORD_DERIVED then names each struct's base and own
 * fields, and ENDPOINT takes the name prefix the pair shares together with the path. Most requests
 * carry matchingId. The calls that join, withdraw, use medicine, save a result or run a battle on
 * the server return a GuildBattleFlagDefenseFieldData, the same record fetchFieldData gives, so
 * one routine can take in the field from any of them.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/flag_defense/battles.h"
#include "engine_core/networking/records/flag_defense/field.h"
#include "engine_core/networking/records/flag_defense/results.h"

namespace engine_core::networking {

struct GuildBattleFlagDefenseAppointGuildBattleRoleAPIPost : AppAPIPostBase {
    int64_t uMasterId = 0;
    int64_t mGuildBattleRoleId = 0;
};
// The macro sees only the names passed to it, so a member added to the struct must be added here
// by hand too. The order follows the declaration order, which makes a missing name easy to spot.
RECORD_DERIVED(GuildBattleFlagDefenseAppointGuildBattleRoleAPIPost, AppAPIPostBase, uMasterId, mGuildBattleRoleId)
struct GuildBattleFlagDefenseAppointGuildBattleRoleAPIResponse : AppAPIResponseBase {};
// With no fields of its own, the reply is registered with just its type and base, so a caller can
// read nothing from it beyond what AppAPIResponseBase holds.
RECORD_DERIVED(GuildBattleFlagDefenseAppointGuildBattleRoleAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildBattleFlagDefenseAppointGuildBattleRole, "guild-battle-flag-defense/appointGuildBattleRole")

struct GuildBattleFlagDefenseEditBeginFormationAPIPost : AppAPIPostBase {
    // Request and reply use the same element type and the same field name, so the code that reads
    // the list being sent can also read the list that comes back.
    List<GuildBattleFlagDefenseBeginFormation> beginFormationList;
};
RECORD_DERIVED(GuildBattleFlagDefenseEditBeginFormationAPIPost, AppAPIPostBase, beginFormationList)
struct GuildBattleFlagDefenseEditBeginFormationAPIResponse : AppAPIResponseBase {
    List<GuildBattleFlagDefenseBeginFormation> beginFormationList;
};
RECORD_DERIVED(GuildBattleFlagDefenseEditBeginFormationAPIResponse, AppAPIResponseBase, beginFormationList)
ENDPOINT(GuildBattleFlagDefenseEditBeginFormation, "guild-battle-flag-defense/editBeginFormation")

struct GuildBattleFlagDefenseExecuteServerSideBattleAPIPost : AppAPIPostBase {
    // These first four fields also appear, with the same names and types, in the getBattleData and
    // saveBattleResult requests. Keep the three structs in step when one of them changes.
    int64_t matchingId = 0;
    int64_t sourceType = 0;
    int64_t targetIndex = 0;
    int64_t targetUMasterId = 0;
    // Stays false unless the caller sets it. The reply type has a clientData member whichever
    // value is sent, so the type alone does not tell a reader whether battle data was asked for.
    bool requiresBattleData = false;
};
RECORD_DERIVED(GuildBattleFlagDefenseExecuteServerSideBattleAPIPost, AppAPIPostBase, matchingId, sourceType,
               targetIndex, targetUMasterId, requiresBattleData)
struct GuildBattleFlagDefenseExecuteServerSideBattleAPIResponse : AppAPIResponseBase {
    // This reply joins what the two-call route splits up: clientData and inGameStatus are what
    // getBattleData returns, and fieldData is what saveBattleResult returns.
    GuildBattleFlagDefenseFieldData fieldData;
    // Here the result travels from server to client. In saveBattleResult the same record type
    // travels the other way, as part of the request.
    GuildBattleFlagDefenseInGameResult battleResult;
    BattleV2ClientData clientData;
    GuildBattleFlagDefenseInGameStatus inGameStatus;
};
RECORD_DERIVED(GuildBattleFlagDefenseExecuteServerSideBattleAPIResponse, AppAPIResponseBase, fieldData, battleResult,
               clientData, inGameStatus)
ENDPOINT(GuildBattleFlagDefenseExecuteServerSideBattle, "guild-battle-flag-defense/executeServerSideBattle")

struct GuildBattleFlagDefenseFetchFieldDataAPIPost : AppAPIPostBase {
    int64_t matchingId = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseFetchFieldDataAPIPost, AppAPIPostBase, matchingId)
struct GuildBattleFlagDefenseFetchFieldDataAPIResponse : AppAPIResponseBase {
    GuildBattleFlagDefenseFieldData fieldData;
};
RECORD_DERIVED(GuildBattleFlagDefenseFetchFieldDataAPIResponse, AppAPIResponseBase, fieldData)
ENDPOINT(GuildBattleFlagDefenseFetchFieldData, "guild-battle-flag-defense/fetchFieldData")

struct GuildBattleFlagDefenseFetchStandbyDataAPIPost : AppAPIPostBase {
    // The request has the same shape as the one for fetchFieldData, but the reply holds a
    // different record, so the two calls cannot stand in for each other.
    int64_t matchingId = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseFetchStandbyDataAPIPost, AppAPIPostBase, matchingId)
struct GuildBattleFlagDefenseFetchStandbyDataAPIResponse : AppAPIResponseBase {
    // The member is spelt with a capital B, unlike Standby in the struct and endpoint names. The
    // macro below must use the member's exact spelling or the code will not compile.
    GuildBattleFlagDefenseStandByData standByData;
};
RECORD_DERIVED(GuildBattleFlagDefenseFetchStandbyDataAPIResponse, AppAPIResponseBase, standByData)
ENDPOINT(GuildBattleFlagDefenseFetchStandbyData, "guild-battle-flag-defense/fetchStandbyData")

struct GuildBattleFlagDefenseGetAnimationLogAPIPost : AppAPIPostBase {
    // This lookup goes by a log id alone and sends no matchingId, so the caller needs to have the
    // id of the attack log beforehand.
    int64_t attackLogId = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseGetAnimationLogAPIPost, AppAPIPostBase, attackLogId)
struct GuildBattleFlagDefenseGetAnimationLogAPIResponse : AppAPIResponseBase {
    GuildBattleFlagDefenseAnimationLog animationLog;
};
RECORD_DERIVED(GuildBattleFlagDefenseGetAnimationLogAPIResponse, AppAPIResponseBase, animationLog)
ENDPOINT(GuildBattleFlagDefenseGetAnimationLog, "guild-battle-flag-defense/getAnimationLog")

struct GuildBattleFlagDefenseGetBattleDataAPIPost : AppAPIPostBase {
    // Same four fields as executeServerSideBattle without the requiresBattleData switch, since
    // battle data is the whole content of this reply.
    int64_t matchingId = 0;
    int64_t sourceType = 0;
    int64_t targetIndex = 0;
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseGetBattleDataAPIPost, AppAPIPostBase, matchingId, sourceType, targetIndex,
               targetUMasterId)
struct GuildBattleFlagDefenseGetBattleDataAPIResponse : AppAPIResponseBase {
    // No field data comes back here. A caller that also needs the current field has to get it from
    // another call, such as fetchFieldData.
    BattleV2ClientData clientData;
    GuildBattleFlagDefenseInGameStatus inGameStatus;
};
RECORD_DERIVED(GuildBattleFlagDefenseGetBattleDataAPIResponse, AppAPIResponseBase, clientData, inGameStatus)
ENDPOINT(GuildBattleFlagDefenseGetBattleData, "guild-battle-flag-defense/getBattleData")

struct GuildBattleFlagDefenseGetResultAPIPost : AppAPIPostBase {
    int64_t matchingId = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseGetResultAPIPost, AppAPIPostBase, matchingId)
struct GuildBattleFlagDefenseGetResultAPIResponse : AppAPIResponseBase {
    // GuildBattleFlagDefenseResult is a different type from the GuildBattleFlagDefenseInGameResult
    // that saveBattleResult sends, so one cannot be passed where the other is expected.
    GuildBattleFlagDefenseResult result;
};
RECORD_DERIVED(GuildBattleFlagDefenseGetResultAPIResponse, AppAPIResponseBase, result)
ENDPOINT(GuildBattleFlagDefenseGetResult, "guild-battle-flag-defense/getResult")

struct GuildBattleFlagDefenseJoinToDefenseAPIPost : AppAPIPostBase {
    // Joining and withdrawing have mirrored records: each sends just the matching id and gets the
    // field back. Neither names a player or a position in its own fields.
    int64_t matchingId = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseJoinToDefenseAPIPost, AppAPIPostBase, matchingId)
struct GuildBattleFlagDefenseJoinToDefenseAPIResponse : AppAPIResponseBase {
    GuildBattleFlagDefenseFieldData fieldData;
};
RECORD_DERIVED(GuildBattleFlagDefenseJoinToDefenseAPIResponse, AppAPIResponseBase, fieldData)
ENDPOINT(GuildBattleFlagDefenseJoinToDefense, "guild-battle-flag-defense/joinToDefense")

struct GuildBattleFlagDefenseSaveBattleResultAPIPost : AppAPIPostBase {
    int64_t matchingId = 0;
    int64_t sourceType = 0;
    int64_t targetIndex = 0;
    int64_t targetUMasterId = 0;
    // Sent along with the four fields that getBattleData takes, so a caller should keep those
    // values from fetching the battle until its result is saved.
    GuildBattleFlagDefenseInGameResult battleResult;
};
RECORD_DERIVED(GuildBattleFlagDefenseSaveBattleResultAPIPost, AppAPIPostBase, matchingId, sourceType, targetIndex,
               targetUMasterId, battleResult)
struct GuildBattleFlagDefenseSaveBattleResultAPIResponse : AppAPIResponseBase {
    GuildBattleFlagDefenseFieldData fieldData;
};
RECORD_DERIVED(GuildBattleFlagDefenseSaveBattleResultAPIResponse, AppAPIResponseBase, fieldData)
ENDPOINT(GuildBattleFlagDefenseSaveBattleResult, "guild-battle-flag-defense/saveBattleResult")

struct GuildBattleFlagDefenseSaveEndAtTimeoutAPIPost : AppAPIPostBase {
    int64_t matchingId = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseSaveEndAtTimeoutAPIPost, AppAPIPostBase, matchingId)
struct GuildBattleFlagDefenseSaveEndAtTimeoutAPIResponse : AppAPIResponseBase {};
// Unlike saveBattleResult, this reply brings no field data, so a caller that wants to show the
// field afterwards must fetch it separately.
RECORD_DERIVED(GuildBattleFlagDefenseSaveEndAtTimeoutAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildBattleFlagDefenseSaveEndAtTimeout, "guild-battle-flag-defense/saveEndAtTimeout")

struct GuildBattleFlagDefenseSelectGCharaAPIPost : AppAPIPostBase {
    // Selection is sent without a matchingId, so nothing in this record's own fields ties the
    // choice to one particular matching.
    int64_t gCharaId = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseSelectGCharaAPIPost, AppAPIPostBase, gCharaId)
struct GuildBattleFlagDefenseSelectGCharaAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildBattleFlagDefenseSelectGCharaAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildBattleFlagDefenseSelectGChara, "guild-battle-flag-defense/selectGChara")

struct GuildBattleFlagDefenseSendChatAPIPost : AppAPIPostBase {
    int64_t matchingId = 0;
    // Needs no initializer because std::string starts out empty. The integers beside it are set to
    // 0 explicitly, as they would otherwise hold indeterminate values in a default-initialized
    // object.
    std::string message;
    int64_t type = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseSendChatAPIPost, AppAPIPostBase, matchingId, message, type)
struct GuildBattleFlagDefenseSendChatAPIResponse : AppAPIResponseBase {
    // The reply is a list, not a single message, so the reader must cope with zero, one or several
    // entries.
    List<FieldDataChat> chat;
};
RECORD_DERIVED(GuildBattleFlagDefenseSendChatAPIResponse, AppAPIResponseBase, chat)
ENDPOINT(GuildBattleFlagDefenseSendChat, "guild-battle-flag-defense/sendChat")

struct GuildBattleFlagDefenseUseMedicineAPIPost : AppAPIPostBase {
    int64_t matchingId = 0;
    int64_t targetType = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseUseMedicineAPIPost, AppAPIPostBase, matchingId, targetType)
struct GuildBattleFlagDefenseUseMedicineAPIResponse : AppAPIResponseBase {
    GuildBattleFlagDefenseFieldData fieldData;
};
RECORD_DERIVED(GuildBattleFlagDefenseUseMedicineAPIResponse, AppAPIResponseBase, fieldData)
ENDPOINT(GuildBattleFlagDefenseUseMedicine, "guild-battle-flag-defense/useMedicine")

struct GuildBattleFlagDefenseWithdrawFromDefenseAPIPost : AppAPIPostBase {
    int64_t matchingId = 0;
};
RECORD_DERIVED(GuildBattleFlagDefenseWithdrawFromDefenseAPIPost, AppAPIPostBase, matchingId)
struct GuildBattleFlagDefenseWithdrawFromDefenseAPIResponse : AppAPIResponseBase {
    // Same record type as the join reply, so the field can be refreshed in the same way after
    // either action.
    GuildBattleFlagDefenseFieldData fieldData;
};
RECORD_DERIVED(GuildBattleFlagDefenseWithdrawFromDefenseAPIResponse, AppAPIResponseBase, fieldData)
ENDPOINT(GuildBattleFlagDefenseWithdrawFromDefense, "guild-battle-flag-defense/withdrawFromDefense")

}  // namespace engine_core::networking
