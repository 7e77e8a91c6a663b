/*
 * Declares the calls for unique armaments: converting them to pieces, enhancing them, listing them
 * and selling pieces. The single calls take an mArmamentId, and the bulk ones take an
 * mArmamentPartId instead. The records only carry data; ON_REPLY hooks can apply a reply to the
 * client's data before the caller gets it.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/armaments.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

struct ArmamentUniqueConvertPieceAPIPost : AppAPIPostBase {
    int64_t mArmamentId = 0;
};
RECORD_DERIVED(ArmamentUniqueConvertPieceAPIPost, AppAPIPostBase, mArmamentId)
struct ArmamentUniqueConvertPieceAPIResponse : AppAPIResponseBase {
    List<PrizeJsonWrap> prizeList;
};
RECORD_DERIVED(ArmamentUniqueConvertPieceAPIResponse, AppAPIResponseBase, prizeList)
ENDPOINT(ArmamentUniqueConvertPiece, "armament-unique/convertPiece")

struct ArmamentUniqueConvertPieceBulkAPIPost : AppAPIPostBase {
    // The post names a part and not a list of armaments, so the caller doesn't pick the single
    // armaments that are converted.
    int64_t mArmamentPartId = 0;
};
RECORD_DERIVED(ArmamentUniqueConvertPieceBulkAPIPost, AppAPIPostBase, mArmamentPartId)
struct ArmamentUniqueConvertPieceBulkAPIResponse : AppAPIResponseBase {
    // Has the same shape as the reply of convertPiece but is a type of its own, so a hook for one
    // call doesn't run for the other.
    List<PrizeJsonWrap> prizeList;
};
RECORD_DERIVED(ArmamentUniqueConvertPieceBulkAPIResponse, AppAPIResponseBase, prizeList)
ENDPOINT(ArmamentUniqueConvertPieceBulk, "armament-unique/convertPieceBulk")

struct ArmamentUniqueEnhanceAPIPost : AppAPIPostBase {
    // The target is given by mArmamentId, but the materials below are given by
    // uArmamentVariableId. Both are plain int64_t, so the compiler doesn't notice if they are
    // mixed up.
    int64_t mArmamentId = 0;
    int64_t type = 0;
    int64_t level = 0;
    List<WrapperIntList> pointValueList;
    List<int64_t> materialUArmamentVariableIdList;
};
RECORD_DERIVED(ArmamentUniqueEnhanceAPIPost, AppAPIPostBase, mArmamentId, type, level, pointValueList,
               materialUArmamentVariableIdList)
struct ArmamentUniqueEnhanceAPIResponse : AppAPIResponseBase {
    // Holds the same kind of id as the materials in the post. The record only reports the ids, so
    // the client's own list has to be updated from it elsewhere.
    List<int64_t> deletedUArmamentVariableIdList;
    int64_t specialResultType = 0;
};
RECORD_DERIVED(ArmamentUniqueEnhanceAPIResponse, AppAPIResponseBase, deletedUArmamentVariableIdList, specialResultType)
ENDPOINT(ArmamentUniqueEnhance, "armament-unique/enhance")

struct ArmamentUniqueEnhanceBulkAPIPost : AppAPIPostBase {
    int64_t mArmamentPartId = 0;
};
RECORD_DERIVED(ArmamentUniqueEnhanceBulkAPIPost, AppAPIPostBase, mArmamentPartId)
struct ArmamentUniqueEnhanceBulkAPIResponse : AppAPIResponseBase {
    // The prizes are under convertPrizeList in the replies of enhanceBulk and enhanceFull, but
    // under prizeList in those of the convert calls.
    List<PrizeJsonWrap> convertPrizeList;
};
RECORD_DERIVED(ArmamentUniqueEnhanceBulkAPIResponse, AppAPIResponseBase, convertPrizeList)
ENDPOINT(ArmamentUniqueEnhanceBulk, "armament-unique/enhanceBulk")

struct ArmamentUniqueEnhanceFullAPIPost : AppAPIPostBase {
    // Unlike enhance, this call takes no level, points or materials, so the caller has no say in
    // what is spent.
    int64_t mArmamentId = 0;
};
RECORD_DERIVED(ArmamentUniqueEnhanceFullAPIPost, AppAPIPostBase, mArmamentId)
struct ArmamentUniqueEnhanceFullAPIResponse : AppAPIResponseBase {
    List<PrizeJsonWrap> convertPrizeList;
};
RECORD_DERIVED(ArmamentUniqueEnhanceFullAPIResponse, AppAPIResponseBase, convertPrizeList)
ENDPOINT(ArmamentUniqueEnhanceFull, "armament-unique/enhanceFull")

struct ArmamentUniqueGetListAPIPost : AppAPIPostBase {};
// The post has no fields of its own, so a caller can pass {} for it.
RECORD_DERIVED(ArmamentUniqueGetListAPIPost, AppAPIPostBase)
struct ArmamentUniqueGetListAPIResponse : AppAPIResponseBase {
    List<ArmamentUnique> armamentUniqueList;
};
RECORD_DERIVED(ArmamentUniqueGetListAPIResponse, AppAPIResponseBase, armamentUniqueList)
ENDPOINT(ArmamentUniqueGetList, "armament-unique/getList")

struct ArmamentUniquePieceSellAPIPost : AppAPIPostBase {
    // Sells several kinds of pieces in one call, with one entry for each.
    List<WrapperIntList> mArmamentIdValueList;
};
RECORD_DERIVED(ArmamentUniquePieceSellAPIPost, AppAPIPostBase, mArmamentIdValueList)
struct ArmamentUniquePieceSellAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(ArmamentUniquePieceSellAPIResponse, AppAPIResponseBase)
ENDPOINT(ArmamentUniquePieceSell, "armament-unique/pieceSell")

}  // namespace engine_core::networking
