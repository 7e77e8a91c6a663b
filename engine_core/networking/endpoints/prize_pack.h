#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/gacha/probabilities.h"

namespace engine_core::networking {

struct PrizePackProbabilityAPIPost : AppAPIPostBase {
    int64_t mCommonPrizePackId = 0;
};
RECORD_DERIVED(PrizePackProbabilityAPIPost, AppAPIPostBase, mCommonPrizePackId)
struct PrizePackProbabilityAPIResponse : AppAPIResponseBase {
    Qnd5ComponentsSimplePrizePackProbabilityInfo probabilityInfo;
};
RECORD_DERIVED(PrizePackProbabilityAPIResponse, AppAPIResponseBase, probabilityInfo)
ENDPOINT(PrizePackProbability, "prize-pack/probability")

}  // namespace engine_core::networking
