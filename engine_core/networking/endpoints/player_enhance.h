#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/ad_rewards.h"
#include "engine_core/networking/records/characters/enhancement.h"

namespace engine_core::networking {

struct PlayerEnhanceEnhanceAPIPost : AppAPIPostBase {
    int64_t mPlayerEnhanceId = 0;
    int64_t level = 0;
};
RECORD_DERIVED(PlayerEnhanceEnhanceAPIPost, AppAPIPostBase, mPlayerEnhanceId, level)
struct PlayerEnhanceEnhanceAPIResponse : AppAPIResponseBase {
    PlayerEnhanceData playerEnhance;
};
RECORD_DERIVED(PlayerEnhanceEnhanceAPIResponse, AppAPIResponseBase, playerEnhance)
ENDPOINT(PlayerEnhanceEnhance, "player-enhance/enhance")

struct PlayerEnhanceFinishAPIPost : AppAPIPostBase {
    int64_t mPlayerEnhanceId = 0;
};
RECORD_DERIVED(PlayerEnhanceFinishAPIPost, AppAPIPostBase, mPlayerEnhanceId)
struct PlayerEnhanceFinishAPIResponse : AppAPIResponseBase {
    PlayerEnhanceData playerEnhance;
};
RECORD_DERIVED(PlayerEnhanceFinishAPIResponse, AppAPIResponseBase, playerEnhance)
ENDPOINT(PlayerEnhanceFinish, "player-enhance/finish")

struct PlayerEnhanceGetEnhanceListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(PlayerEnhanceGetEnhanceListAPIPost, AppAPIPostBase)
struct PlayerEnhanceGetEnhanceListAPIResponse : AppAPIResponseBase {
    List<PlayerEnhanceData> playerEnhanceList;
};
RECORD_DERIVED(PlayerEnhanceGetEnhanceListAPIResponse, AppAPIResponseBase, playerEnhanceList)
ENDPOINT(PlayerEnhanceGetEnhanceList, "player-enhance/getEnhanceList")

struct PlayerEnhanceQuickAPIPost : AppAPIPostBase {
    int64_t mPlayerEnhanceId = 0;
    int64_t mEnhanceTimeQuickId = 0;
    int64_t bulkCount = 0;
    AdRewardAdRewardInfo adRewardInfo;
};
RECORD_DERIVED(PlayerEnhanceQuickAPIPost, AppAPIPostBase, mPlayerEnhanceId, mEnhanceTimeQuickId, bulkCount,
               adRewardInfo)
struct PlayerEnhanceQuickAPIResponse : AppAPIResponseBase {
    PlayerEnhanceData playerEnhance;
    AdRewardUserStatus uAdReward;
};
RECORD_DERIVED(PlayerEnhanceQuickAPIResponse, AppAPIResponseBase, playerEnhance, uAdReward)
ENDPOINT(PlayerEnhanceQuick, "player-enhance/quick")

}  // namespace engine_core::networking
