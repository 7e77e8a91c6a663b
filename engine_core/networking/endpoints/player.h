#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/enhancement.h"

namespace engine_core::networking {

struct PlayerEnhanceAPIPost : AppAPIPostBase {
    int64_t mPlayerEnhanceId = 0;
    int64_t level = 0;
};
RECORD_DERIVED(PlayerEnhanceAPIPost, AppAPIPostBase, mPlayerEnhanceId, level)
struct PlayerEnhanceAPIResponse : AppAPIResponseBase {
    PlayerEnhanceData playerEnhance;
};
RECORD_DERIVED(PlayerEnhanceAPIResponse, AppAPIResponseBase, playerEnhance)
ENDPOINT(PlayerEnhance, "player/enhance")

struct PlayerGetEnhanceListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(PlayerGetEnhanceListAPIPost, AppAPIPostBase)
struct PlayerGetEnhanceListAPIResponse : AppAPIResponseBase {
    List<PlayerEnhanceData> playerEnhanceList;
};
RECORD_DERIVED(PlayerGetEnhanceListAPIResponse, AppAPIResponseBase, playerEnhanceList)
ENDPOINT(PlayerGetEnhanceList, "player/getEnhanceList")

}  // namespace engine_core::networking
