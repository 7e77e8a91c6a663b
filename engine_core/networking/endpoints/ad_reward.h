/*
 * Declares the two ad reward calls, one that grants a reward and one that asks for a one-time
 * token. Both records of a call come before its ENDPOINT line, which forms their names by adding
 * APIPost and APIResponse to its first argument.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/ad_rewards.h"
#include "engine_core/networking/records/prizes.h"

namespace engine_core::networking {

struct AdRewardCommonGrantAPIPost : AppAPIPostBase {
    AdRewardAdRewardInfo adRewardInfo;
};
// The macro repeats the field names, so a renamed field has to be changed here too.
RECORD_DERIVED(AdRewardCommonGrantAPIPost, AppAPIPostBase, adRewardInfo)
struct AdRewardCommonGrantAPIResponse : AppAPIResponseBase {
    AdRewardUserStatus uAdReward;
    List<PrizeJsonWrap> prizeList;
};
RECORD_DERIVED(AdRewardCommonGrantAPIResponse, AppAPIResponseBase, uAdReward, prizeList)
ENDPOINT(AdRewardCommonGrant, "ad-reward/commonGrant")

struct AdRewardGenerateOneTimeTokenAPIPost : AppAPIPostBase {
    // Picks the reward by id alone, where commonGrant takes a whole AdRewardAdRewardInfo.
    int64_t mAdRewardId = 0;
};
RECORD_DERIVED(AdRewardGenerateOneTimeTokenAPIPost, AppAPIPostBase, mAdRewardId)
struct AdRewardGenerateOneTimeTokenAPIResponse : AppAPIResponseBase {
    std::string oneTimeToken;
};
RECORD_DERIVED(AdRewardGenerateOneTimeTokenAPIResponse, AppAPIResponseBase, oneTimeToken)
ENDPOINT(AdRewardGenerateOneTimeToken, "ad-reward/generateOneTimeToken")

}  // namespace engine_core::networking
