/*
 * Declares the calls that a developer's tool can make to paths under "debug/", with the data that
 * goes out and comes back. Each call is a set of three that share a stem: a struct ending in
 * APIPost, one ending in APIResponse, and an ENDPOINT line that ties the stem to its path. The
 * path repeats the stem without its leading Debug and with a small first letter. Beside each
 * struct stands a RECORD line that names its fields again, and the two have to be changed
 * together. Structs without fields of their own still get that line, since both halves of a call
 * are records.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/battle/master_lite.h"
#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/networking/records/flag_defense/battles.h"
#include "platform/data/json.h"

// Endpoints for developers. They are apart from the others, since players' games don't know them.
namespace engine_core::networking {

// One row of the list that DebugGetAbilityCombination returns. It comes before the calls because
// that response holds a list of it and needs the type by then. It has no base, hence RECORD and
// not RECORD_DERIVED.
struct DebugAbilityCombination {
    int64_t id = 0;
    int64_t mAbilityId = 0;
    int64_t mAbilityEffectId = 0;
    int64_t sortNo = 0;
};
// A struct doesn't carry the names of its members at run time, so the macro is given them by hand.
// A field added above but not here would still compile as an ordinary member, yet be missing from
// the record.
RECORD(DebugAbilityCombination, id, mAbilityId, mAbilityEffectId, sortNo)

struct DebugDecodeDataAPIPost : AppAPIPostBase {
    // The same types as in DebugDecodeDataAPIPost's neighbour DebugDecodeResponseAPIPost, but
    // other names (data and iv there), so code that fills one request by field name can't fill the
    // other.
    std::string encodeData;
    std::string ivData;
};
RECORD_DERIVED(DebugDecodeDataAPIPost, AppAPIPostBase, encodeData, ivData)
struct DebugDecodeDataAPIResponse : AppAPIResponseBase {
    // The elements are untyped JSON. The compiler checks nothing about their shape, so a reader
    // has to look at what an element holds before using it.
    List<JsonValue> decodeData;
};
RECORD_DERIVED(DebugDecodeDataAPIResponse, AppAPIResponseBase, decodeData)
ENDPOINT(DebugDecodeData, "debug/decodeData")

struct DebugDecodeResponseAPIPost : AppAPIPostBase {
    // Both fields have the names and types of those in DebugEncryptionDataAPIResponse, so an
    // answer of that call can be copied in here field by field.
    std::string data;
    std::string iv;
};
RECORD_DERIVED(DebugDecodeResponseAPIPost, AppAPIPostBase, data, iv)
struct DebugDecodeResponseAPIResponse : AppAPIResponseBase {};
// With no fields of its own, the record ends after the base. Unlike DebugDecodeData, this call has
// no field for a decoded result, so a caller has just what AppAPIResponseBase brings.
RECORD_DERIVED(DebugDecodeResponseAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugDecodeResponse, "debug/decodeResponse")

struct DebugEncryptionDataAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugEncryptionDataAPIPost, AppAPIPostBase)
struct DebugEncryptionDataAPIResponse : AppAPIResponseBase {
    std::string data;
    std::string iv;
};
RECORD_DERIVED(DebugEncryptionDataAPIResponse, AppAPIResponseBase, data, iv)
ENDPOINT(DebugEncryptionData, "debug/encryptionData")

struct DebugErrorAPIPost : AppAPIPostBase {
    // Text and not a number: a caller with a numeric code has to write it out first, for instance
    // 404 as "404".
    std::string statusCode;
    std::string errorMessage;
};
RECORD_DERIVED(DebugErrorAPIPost, AppAPIPostBase, statusCode, errorMessage)
struct DebugErrorAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugErrorAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugError, "debug/error")

struct DebugExecuteGuildBattleFlagDefenseWasmBattleAPIPost : AppAPIPostBase {
    // This and inGameStatus are whole records held by value, and they aren't declared here. A
    // change to either type changes this request as well.
    BattleV2ClientData clientData;
    GuildBattleFlagDefenseInGameStatus inGameStatus;
    // Both ids are numbers here, while the guild and login requests further down take uMasterId as
    // text. Each stays 0 unless the caller sets it.
    int64_t playerUMasterId = 0;
    int64_t enemyUMasterId = 0;
};
RECORD_DERIVED(DebugExecuteGuildBattleFlagDefenseWasmBattleAPIPost, AppAPIPostBase, clientData, inGameStatus,
               playerUMasterId, enemyUMasterId)
struct DebugExecuteGuildBattleFlagDefenseWasmBattleAPIResponse : AppAPIResponseBase {
    GuildBattleFlagDefenseInGameResult inGameResult;
};
RECORD_DERIVED(DebugExecuteGuildBattleFlagDefenseWasmBattleAPIResponse, AppAPIResponseBase, inGameResult)
ENDPOINT(DebugExecuteGuildBattleFlagDefenseWasmBattle, "debug/executeGuildBattleFlagDefenseWasmBattle")

struct DebugGetAbilityCombinationAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugGetAbilityCombinationAPIPost, AppAPIPostBase)
struct DebugGetAbilityCombinationAPIResponse : AppAPIResponseBase {
    // Typed rows, unlike the JsonValue lists of other responses: when a field of
    // DebugAbilityCombination is renamed, code that reads it stops compiling instead of missing a
    // key at run time.
    List<DebugAbilityCombination> abilityCombinationList;
};
RECORD_DERIVED(DebugGetAbilityCombinationAPIResponse, AppAPIResponseBase, abilityCombinationList)
ENDPOINT(DebugGetAbilityCombination, "debug/getAbilityCombination")

struct DebugGetCacheNodeListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugGetCacheNodeListAPIPost, AppAPIPostBase)
struct DebugGetCacheNodeListAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugGetCacheNodeListAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugGetCacheNodeList, "debug/getCacheNodeList")

struct DebugGetCharaStatusAPIPost : AppAPIPostBase {
    // All three start at 0 and nothing in the struct checks their range, so a request that is sent
    // as constructed asks for mCharaId 0 at level 0.
    int64_t mCharaId = 0;
    int64_t level = 0;
    int64_t newLiberationLevel = 0;
};
RECORD_DERIVED(DebugGetCharaStatusAPIPost, AppAPIPostBase, mCharaId, level, newLiberationLevel)
struct DebugGetCharaStatusAPIResponse : AppAPIResponseBase {
    // A list in spite of its name: it is read by position, and any keys are inside its elements.
    // Those are untyped, whereas charaStatus beside it is a typed record.
    List<JsonValue> debugMap;
    CharaV2BattleCacheStatus charaStatus;
};
RECORD_DERIVED(DebugGetCharaStatusAPIResponse, AppAPIResponseBase, debugMap, charaStatus)
ENDPOINT(DebugGetCharaStatus, "debug/getCharaStatus")

struct DebugGetGuildBattleLoadTestParamsAPIPost : AppAPIPostBase {
    // Both flags start as false, so a request left alone skips nothing. Their names match fleetId
    // and loadTestGuildBattleUserStartId in the response. sColosseumEventId has no such flag.
    bool skipsFleetId = false;
    bool skipsLoadTestGuildBattleUserStartId = false;
};
RECORD_DERIVED(DebugGetGuildBattleLoadTestParamsAPIPost, AppAPIPostBase, skipsFleetId,
               skipsLoadTestGuildBattleUserStartId)
struct DebugGetGuildBattleLoadTestParamsAPIResponse : AppAPIResponseBase {
    // The numbers start at 0 and fleetId starts empty, so a part that was left out looks the same
    // as one that was sent with that value.
    int64_t sColosseumEventId = 0;
    std::string fleetId;
    int64_t loadTestGuildBattleUserStartId = 0;
};
RECORD_DERIVED(DebugGetGuildBattleLoadTestParamsAPIResponse, AppAPIResponseBase, sColosseumEventId, fleetId,
               loadTestGuildBattleUserStartId)
ENDPOINT(DebugGetGuildBattleLoadTestParams, "debug/getGuildBattleLoadTestParams")

struct DebugGetIpAddressAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugGetIpAddressAPIPost, AppAPIPostBase)
struct DebugGetIpAddressAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugGetIpAddressAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugGetIpAddress, "debug/getIpAddress")

struct DebugGetLastUMasterIdAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugGetLastUMasterIdAPIPost, AppAPIPostBase)
struct DebugGetLastUMasterIdAPIResponse : AppAPIResponseBase {
    // A number, whereas DebugLoginByUMasterId takes its uMasterId as text. To log in with this
    // result, convert it first, for instance 1234 to "1234".
    int64_t lastUMasterId = 0;
};
RECORD_DERIVED(DebugGetLastUMasterIdAPIResponse, AppAPIResponseBase, lastUMasterId)
ENDPOINT(DebugGetLastUMasterId, "debug/getLastUMasterId")

struct DebugGetMasterConfigAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugGetMasterConfigAPIPost, AppAPIPostBase)
struct DebugGetMasterConfigAPIResponse : AppAPIResponseBase {
    List<JsonValue> masters;
};
RECORD_DERIVED(DebugGetMasterConfigAPIResponse, AppAPIResponseBase, masters)
ENDPOINT(DebugGetMasterConfig, "debug/getMasterConfig")

struct DebugGetTrainingBattleCountAndTurnListAPIPost : AppAPIPostBase {
    int64_t turn = 0;
    // Holds as many numbers as the caller adds, and none at first, while turn and addedTurn around
    // it are single ones.
    List<int64_t> addedTurnMapList;
    int64_t addedTurn = 0;
    int64_t battleCount = 0;
    int64_t f = 0;
    int64_t b = 0;
};
RECORD_DERIVED(DebugGetTrainingBattleCountAndTurnListAPIPost, AppAPIPostBase, turn, addedTurnMapList, addedTurn,
               battleCount, f, b)
struct DebugGetTrainingBattleCountAndTurnListAPIResponse : AppAPIResponseBase {
    List<JsonValue> battleCountAndTurnList;
};
RECORD_DERIVED(DebugGetTrainingBattleCountAndTurnListAPIResponse, AppAPIResponseBase, battleCountAndTurnList)
ENDPOINT(DebugGetTrainingBattleCountAndTurnList, "debug/getTrainingBattleCountAndTurnList")

struct DebugGiftAllReceiveAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugGiftAllReceiveAPIPost, AppAPIPostBase)
struct DebugGiftAllReceiveAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugGiftAllReceiveAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugGiftAllReceive, "debug/giftAllReceive")

struct DebugInitialGrantTestAPIPost : AppAPIPostBase {
    // The bounds are text, and text is compared by character: "10" comes before "9". Code that
    // checks which bound is lower has to turn both into numbers first.
    std::string uMasterIdMin;
    std::string uMasterIdMax;
};
RECORD_DERIVED(DebugInitialGrantTestAPIPost, AppAPIPostBase, uMasterIdMin, uMasterIdMax)
struct DebugInitialGrantTestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugInitialGrantTestAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugInitialGrantTest, "debug/initialGrantTest")

struct DebugJoinBeginnerGuildWithUMasterIdAPIPost : AppAPIPostBase {
    std::string uMasterId;
};
RECORD_DERIVED(DebugJoinBeginnerGuildWithUMasterIdAPIPost, AppAPIPostBase, uMasterId)
struct DebugJoinBeginnerGuildWithUMasterIdAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugJoinBeginnerGuildWithUMasterIdAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugJoinBeginnerGuildWithUMasterId, "debug/joinBeginnerGuildWithUMasterId")

struct DebugLoginByUMasterIdAPIPost : AppAPIPostBase {
    std::string uMasterId;
};
RECORD_DERIVED(DebugLoginByUMasterIdAPIPost, AppAPIPostBase, uMasterId)
struct DebugLoginByUMasterIdAPIResponse : AppAPIResponseBase {
    // The struct is plain data and does nothing with the session itself. Whoever receives it has
    // to put sessionId to use.
    std::string sessionId;
    std::string loginId;
    // This and createdAt are text, so they have to be parsed before anyone reckons with them.
    // Until they are filled they are empty strings, which a parser has to expect.
    std::string lastLoginAt;
    std::string createdAt;
};
RECORD_DERIVED(DebugLoginByUMasterIdAPIResponse, AppAPIResponseBase, sessionId, loginId, lastLoginAt, createdAt)
ENDPOINT(DebugLoginByUMasterId, "debug/loginByUMasterId")

struct DebugLoginByUMasterIdSubAPIPost : AppAPIPostBase {
    std::string uMasterIdSub;
};
RECORD_DERIVED(DebugLoginByUMasterIdSubAPIPost, AppAPIPostBase, uMasterIdSub)
struct DebugLoginByUMasterIdSubAPIResponse : AppAPIResponseBase {
    // The same four fields as in DebugLoginByUMasterIdAPIResponse, but a separate type. Neither
    // can be assigned to the other, and a field that both need has to be added twice.
    std::string sessionId;
    std::string loginId;
    std::string lastLoginAt;
    std::string createdAt;
};
RECORD_DERIVED(DebugLoginByUMasterIdSubAPIResponse, AppAPIResponseBase, sessionId, loginId, lastLoginAt, createdAt)
ENDPOINT(DebugLoginByUMasterIdSub, "debug/loginByUMasterIdSub")

struct DebugPageDeployTestAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugPageDeployTestAPIPost, AppAPIPostBase)
struct DebugPageDeployTestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugPageDeployTestAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugPageDeployTest, "debug/pageDeployTest")

struct DebugRequirementLevelAppVerAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugRequirementLevelAppVerAPIPost, AppAPIPostBase)
struct DebugRequirementLevelAppVerAPIResponse : AppAPIResponseBase {
    // The six DebugRequirementLevel calls share one pattern: a post without fields and a response
    // with a message. Just DebugRequirementLevelLogin adds more to its response.
    std::string message;
};
RECORD_DERIVED(DebugRequirementLevelAppVerAPIResponse, AppAPIResponseBase, message)
ENDPOINT(DebugRequirementLevelAppVer, "debug/requirementLevelAppVer")

struct DebugRequirementLevelAssetVerAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugRequirementLevelAssetVerAPIPost, AppAPIPostBase)
struct DebugRequirementLevelAssetVerAPIResponse : AppAPIResponseBase {
    std::string message;
};
RECORD_DERIVED(DebugRequirementLevelAssetVerAPIResponse, AppAPIResponseBase, message)
ENDPOINT(DebugRequirementLevelAssetVer, "debug/requirementLevelAssetVer")

struct DebugRequirementLevelLoginAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugRequirementLevelLoginAPIPost, AppAPIPostBase)
struct DebugRequirementLevelLoginAPIResponse : AppAPIResponseBase {
    std::string message;
    // A number here, though the login requests take it as text. DebugTestAPIResponse has the same
    // three fields as this struct, but is a type of its own.
    int64_t uMasterId = 0;
    std::string name;
};
RECORD_DERIVED(DebugRequirementLevelLoginAPIResponse, AppAPIResponseBase, message, uMasterId, name)
ENDPOINT(DebugRequirementLevelLogin, "debug/requirementLevelLogin")

struct DebugRequirementLevelMasterVerAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugRequirementLevelMasterVerAPIPost, AppAPIPostBase)
struct DebugRequirementLevelMasterVerAPIResponse : AppAPIResponseBase {
    std::string message;
};
RECORD_DERIVED(DebugRequirementLevelMasterVerAPIResponse, AppAPIResponseBase, message)
ENDPOINT(DebugRequirementLevelMasterVer, "debug/requirementLevelMasterVer")

struct DebugRequirementLevelNothingAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugRequirementLevelNothingAPIPost, AppAPIPostBase)
struct DebugRequirementLevelNothingAPIResponse : AppAPIResponseBase {
    std::string message;
};
RECORD_DERIVED(DebugRequirementLevelNothingAPIResponse, AppAPIResponseBase, message)
ENDPOINT(DebugRequirementLevelNothing, "debug/requirementLevelNothing")

struct DebugRequirementLevelOsTypeAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugRequirementLevelOsTypeAPIPost, AppAPIPostBase)
struct DebugRequirementLevelOsTypeAPIResponse : AppAPIResponseBase {
    std::string message;
};
RECORD_DERIVED(DebugRequirementLevelOsTypeAPIResponse, AppAPIResponseBase, message)
ENDPOINT(DebugRequirementLevelOsType, "debug/requirementLevelOsType")

struct DebugSystemLockTestAPIPost : AppAPIPostBase {
    // A number, while the field of the same name in DebugUpdateConfigAPIPost is text.
    int64_t value = 0;
};
RECORD_DERIVED(DebugSystemLockTestAPIPost, AppAPIPostBase, value)
struct DebugSystemLockTestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugSystemLockTestAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugSystemLockTest, "debug/systemLockTest")

struct DebugTestAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugTestAPIPost, AppAPIPostBase)
struct DebugTestAPIResponse : AppAPIResponseBase {
    std::string message;
    int64_t uMasterId = 0;
    std::string name;
};
RECORD_DERIVED(DebugTestAPIResponse, AppAPIResponseBase, message, uMasterId, name)
ENDPOINT(DebugTest, "debug/test")

struct DebugTrainingTrustExpTestAPIPost : AppAPIPostBase {
    int64_t mCharaId = 0;
    List<int64_t> mCharaIdSubList;
    int64_t addTrustExpValue = 0;
    // One amount for the whole list: with three ids in mCharaIdSubList and 50 here, the request
    // carries a single 50 and can't give the three different amounts.
    int64_t addSubCharaTrustExpValue = 0;
};
RECORD_DERIVED(DebugTrainingTrustExpTestAPIPost, AppAPIPostBase, mCharaId, mCharaIdSubList, addTrustExpValue,
               addSubCharaTrustExpValue)
struct DebugTrainingTrustExpTestAPIResponse : AppAPIResponseBase {
    List<EnhanceLevelProgress> levelProgressList;
};
RECORD_DERIVED(DebugTrainingTrustExpTestAPIResponse, AppAPIResponseBase, levelProgressList)
ENDPOINT(DebugTrainingTrustExpTest, "debug/trainingTrustExpTest")

struct DebugUpdateConfigAPIPost : AppAPIPostBase {
    // A request holds one key and one value, so several settings take several calls. Both are
    // text, and a number or a flag has to be written out by the caller.
    std::string keyName;
    std::string value;
};
RECORD_DERIVED(DebugUpdateConfigAPIPost, AppAPIPostBase, keyName, value)
struct DebugUpdateConfigAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugUpdateConfigAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugUpdateConfig, "debug/updateConfig")

struct DebugWithOneTimeTokenTestAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DebugWithOneTimeTokenTestAPIPost, AppAPIPostBase)
struct DebugWithOneTimeTokenTestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugWithOneTimeTokenTestAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugWithOneTimeTokenTest, "debug/withOneTimeTokenTest")

struct DebugWithUpdateTestAPIPost : AppAPIPostBase {
    // The type allows whole numbers only, so half a second can't be asked for. It doesn't rule out
    // negative ones.
    int64_t sleepSeconds = 0;
    // Text and not a bool, unlike skipsFleetId above. Assigning true would still compile, but it
    // would store a single character with the code 1 and not the word.
    std::string throwsException;
};
RECORD_DERIVED(DebugWithUpdateTestAPIPost, AppAPIPostBase, sleepSeconds, throwsException)
struct DebugWithUpdateTestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(DebugWithUpdateTestAPIResponse, AppAPIResponseBase)
ENDPOINT(DebugWithUpdateTest, "debug/withUpdateTest")

}  // namespace engine_core::networking
