/*
 * Declares the calls for listing stamina and for curing it. The cure takes an id, a value and ad
 * reward data and answers with the ad reward status, not with the stamina itself, which is what
 * the list call returns.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/ad_rewards.h"
#include "engine_core/networking/records/stamina.h"

namespace engine_core::networking {

struct StaminaCureAPIPost : AppAPIPostBase {
    int64_t mStaminaCureId = 0;
    int64_t value = 0;
    // Held by value, so it is part of the post even when no ad is involved.
    AdRewardAdRewardInfo adRewardInfo;
};
RECORD_DERIVED(StaminaCureAPIPost, AppAPIPostBase, mStaminaCureId, value, adRewardInfo)
struct StaminaCureAPIResponse : AppAPIResponseBase {
    AdRewardUserStatus uAdReward;
};
RECORD_DERIVED(StaminaCureAPIResponse, AppAPIResponseBase, uAdReward)
ENDPOINT_ONCE(StaminaCure, "stamina/cure")

struct StaminaGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(StaminaGetListAPIPost, AppAPIPostBase)
struct StaminaGetListAPIResponse : AppAPIResponseBase {
    List<StaminaBase> staminaList;
};
RECORD_DERIVED(StaminaGetListAPIResponse, AppAPIResponseBase, staminaList)
ENDPOINT(StaminaGetList, "stamina/getList")

}  // namespace engine_core::networking
