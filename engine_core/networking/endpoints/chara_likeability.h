/*
 * Lists character likeability and raises it with points, either one point type at a time or
 * several in bulk. Both growth replies give level and experience before and after, so progress can
 * be shown from one reply, without a stored earlier state.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

struct CharaLikeabilityGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CharaLikeabilityGetListAPIPost, AppAPIPostBase)
struct CharaLikeabilityGetListAPIResponse : AppAPIResponseBase {
    // Spelled likability here, unlike the likeability in the type and path names; use it exactly
    // as written.
    List<WrapperIntList> likabilityList;
};
RECORD_DERIVED(CharaLikeabilityGetListAPIResponse, AppAPIResponseBase, likabilityList)
ENDPOINT(CharaLikeabilityGetList, "chara-likeability/getList")

struct CharaLikeabilityGrowthByPointAPIPost : AppAPIPostBase {
    // Registered with ENDPOINT_ONCE, which the other calls in this file do not use.
    int64_t mCharaId = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
};
RECORD_DERIVED(CharaLikeabilityGrowthByPointAPIPost, AppAPIPostBase, mCharaId, mPointId, value)
struct CharaLikeabilityGrowthByPointAPIResponse : AppAPIResponseBase {
    int64_t mCharaId = 0;
    // Pairs with level below: beforeLevel 3 and level 5 mean a rise of two levels.
    int64_t beforeLevel = 0;
    int64_t beforeExp = 0;
    int64_t level = 0;
    int64_t exp = 0;
    int64_t rate = 0;
};
RECORD_DERIVED(CharaLikeabilityGrowthByPointAPIResponse, AppAPIResponseBase, mCharaId, beforeLevel, beforeExp, level,
               exp, rate)
ENDPOINT_ONCE(CharaLikeabilityGrowthByPoint, "chara-likeability/growthByPoint")

struct CharaLikeabilityGrowthByPointBulkAPIPost : AppAPIPostBase {
    int64_t mCharaId = 0;
    List<WrapperIntList> pointList;
};
RECORD_DERIVED(CharaLikeabilityGrowthByPointBulkAPIPost, AppAPIPostBase, mCharaId, pointList)
struct CharaLikeabilityGrowthByPointBulkAPIResponse : AppAPIResponseBase {
    int64_t mCharaId = 0;
    int64_t beforeLevel = 0;
    int64_t beforeExp = 0;
    int64_t level = 0;
    int64_t exp = 0;
    // A list of wrapped integers, where the single call returns one int64_t rate, so the two
    // replies need separate handling.
    List<WrapperIntList> rateList;
};
RECORD_DERIVED(CharaLikeabilityGrowthByPointBulkAPIResponse, AppAPIResponseBase, mCharaId, beforeLevel, beforeExp,
               level, exp, rateList)
ENDPOINT(CharaLikeabilityGrowthByPointBulk, "chara-likeability/growthByPointBulk")

}  // namespace engine_core::networking
