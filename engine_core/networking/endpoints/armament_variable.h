/*
 * Declares the calls for variable armaments: converting them to points, enhancing, listing,
 * locking and selling them. They point to their armaments by uArmamentVariableId or by a plain id.
 * Enhancing and selling report the ids that were deleted, while converting and locking reply with
 * the base record alone.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/armaments.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

struct ArmamentVariableConvertPointAPIPost : AppAPIPostBase {
    // One exchange id applies to the whole list of armaments below, so armaments for different
    // exchanges need separate calls.
    int64_t mPointExchangeId = 0;
    List<int64_t> uArmamentVariableIdList;
};
RECORD_DERIVED(ArmamentVariableConvertPointAPIPost, AppAPIPostBase, mPointExchangeId, uArmamentVariableIdList)
struct ArmamentVariableConvertPointAPIResponse : AppAPIResponseBase {};
// No deleted ids come back here, unlike in the replies of enhance and sell. A caller that has to
// know which armaments were used must keep the list it sent.
RECORD_DERIVED(ArmamentVariableConvertPointAPIResponse, AppAPIResponseBase)
ENDPOINT(ArmamentVariableConvertPoint, "armament-variable/convertPoint")

struct ArmamentVariableEnhanceAPIPost : AppAPIPostBase {
    // Apart from this id, the fields are those of ArmamentUniqueEnhanceAPIPost, which names its
    // target by mArmamentId.
    int64_t uArmamentVariableId = 0;
    int64_t type = 0;
    int64_t level = 0;
    List<WrapperIntList> pointValueList;
    // Must not be confused with the target above, which is the same kind of id: the armaments in
    // this list are the materials.
    List<int64_t> materialUArmamentVariableIdList;
};
RECORD_DERIVED(ArmamentVariableEnhanceAPIPost, AppAPIPostBase, uArmamentVariableId, type, level, pointValueList,
               materialUArmamentVariableIdList)
struct ArmamentVariableEnhanceAPIResponse : AppAPIResponseBase {
    // Has the same name and type as in the reply of sell, so the same code can take the ids out of
    // the client's data.
    List<int64_t> deletedUArmamentVariableIdList;
    int64_t specialResultType = 0;
};
RECORD_DERIVED(ArmamentVariableEnhanceAPIResponse, AppAPIResponseBase, deletedUArmamentVariableIdList,
               specialResultType)
ENDPOINT(ArmamentVariableEnhance, "armament-variable/enhance")

struct ArmamentVariableGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(ArmamentVariableGetListAPIPost, AppAPIPostBase)
struct ArmamentVariableGetListAPIResponse : AppAPIResponseBase {
    List<ArmamentVariable> armamentVariableList;
};
RECORD_DERIVED(ArmamentVariableGetListAPIResponse, AppAPIResponseBase, armamentVariableList)
ENDPOINT(ArmamentVariableGetList, "armament-variable/getList")

struct ArmamentVariableLockAPIPost : AppAPIPostBase {
    int64_t id = 0;
    // An integer and not a bool. It is 0 unless the caller sets it.
    int64_t onFlg = 0;
};
RECORD_DERIVED(ArmamentVariableLockAPIPost, AppAPIPostBase, id, onFlg)
struct ArmamentVariableLockAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(ArmamentVariableLockAPIResponse, AppAPIResponseBase)
ENDPOINT(ArmamentVariableLock, "armament-variable/lock")

struct ArmamentVariableLockBulkAPIPost : AppAPIPostBase {
    // The bulk post has no onFlg, so it can't say which state is wanted, as the single lock call
    // does. It has a part group id instead.
    List<int64_t> idList;
    int64_t mArmamentPartGroupId = 0;
};
RECORD_DERIVED(ArmamentVariableLockBulkAPIPost, AppAPIPostBase, idList, mArmamentPartGroupId)
struct ArmamentVariableLockBulkAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(ArmamentVariableLockBulkAPIResponse, AppAPIResponseBase)
ENDPOINT(ArmamentVariableLockBulk, "armament-variable/lockBulk")

struct ArmamentVariableSellAPIPost : AppAPIPostBase {
    List<int64_t> uArmamentVariableIdList;
};
RECORD_DERIVED(ArmamentVariableSellAPIPost, AppAPIPostBase, uArmamentVariableIdList)
struct ArmamentVariableSellAPIResponse : AppAPIResponseBase {
    // Reports which armaments are gone, so the client can go by the reply and not by the list that
    // it sent.
    List<int64_t> deletedUArmamentVariableIdList;
};
RECORD_DERIVED(ArmamentVariableSellAPIResponse, AppAPIResponseBase, deletedUArmamentVariableIdList)
ENDPOINT(ArmamentVariableSell, "armament-variable/sell")

}  // namespace engine_core::networking
