/*
 * Handles the chara-variable calls for listing, recommending, locking and selling. The last three
 * act on or return plain ids, whereas the list call returns full character records of the same
 * type as chara/getList.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/networking/records/characters/trained_characters.h"

namespace engine_core::networking {

struct CharaVariableGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CharaVariableGetListAPIPost, AppAPIPostBase)
struct CharaVariableGetListAPIResponse : AppAPIResponseBase {
    List<CharaV2Base> charaList;
};
RECORD_DERIVED(CharaVariableGetListAPIResponse, AppAPIResponseBase, charaList)
ENDPOINT(CharaVariableGetList, "chara-variable/getList")

struct CharaVariableGetRecommendCharaListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CharaVariableGetRecommendCharaListAPIPost, AppAPIPostBase)
struct CharaVariableGetRecommendCharaListAPIResponse : AppAPIResponseBase {
    // Both lists share one element type, so only the field name tells them apart; keep track of
    // the source when merging them.
    List<CharaVariableRecommendStatus> allList;
    List<CharaVariableRecommendStatus> guildList;
};
RECORD_DERIVED(CharaVariableGetRecommendCharaListAPIResponse, AppAPIResponseBase, allList, guildList)
ENDPOINT(CharaVariableGetRecommendCharaList, "chara-variable/getRecommendCharaList")

struct CharaVariableLockAPIPost : AppAPIPostBase {
    // The request has room for a single id as well as idList, and neither is derived from the
    // other.
    int64_t id = 0;
    // An int64_t rather than a bool, starting at 0. The bulk request below has no such field, so
    // it cannot state an on or off value.
    int64_t onFlg = 0;
    List<int64_t> idList;
};
RECORD_DERIVED(CharaVariableLockAPIPost, AppAPIPostBase, id, onFlg, idList)
struct CharaVariableLockAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CharaVariableLockAPIResponse, AppAPIResponseBase)
ENDPOINT(CharaVariableLock, "chara-variable/lock")

struct CharaVariableLockBulkAPIPost : AppAPIPostBase {
    List<int64_t> idList;
};
RECORD_DERIVED(CharaVariableLockBulkAPIPost, AppAPIPostBase, idList)
struct CharaVariableLockBulkAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CharaVariableLockBulkAPIResponse, AppAPIResponseBase)
ENDPOINT(CharaVariableLockBulk, "chara-variable/lockBulk")

struct CharaVariableSellAPIPost : AppAPIPostBase {
    List<int64_t> idList;
};
RECORD_DERIVED(CharaVariableSellAPIPost, AppAPIPostBase, idList)
struct CharaVariableSellAPIResponse : AppAPIResponseBase {
    // Reports the deleted ids, so the caller should remove these from its local list rather than
    // assume that it matches the ids it sent.
    List<int64_t> deleteCharaIdList;
};
RECORD_DERIVED(CharaVariableSellAPIResponse, AppAPIResponseBase, deleteCharaIdList)
ENDPOINT(CharaVariableSell, "chara-variable/sell")

}  // namespace engine_core::networking
