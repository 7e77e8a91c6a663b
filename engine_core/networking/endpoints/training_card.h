#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/training/cards.h"

namespace engine_core::networking {

struct TrainingCardEnhanceAPIPost : AppAPIPostBase {
    int64_t mTrainingCardId = 0;
    int64_t level = 0;
};
RECORD_DERIVED(TrainingCardEnhanceAPIPost, AppAPIPostBase, mTrainingCardId, level)
struct TrainingCardEnhanceAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(TrainingCardEnhanceAPIResponse, AppAPIResponseBase)
ENDPOINT(TrainingCardEnhance, "training-card/enhance")

struct TrainingCardGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TrainingCardGetListAPIPost, AppAPIPostBase)
struct TrainingCardGetListAPIResponse : AppAPIResponseBase {
    List<TrainingCardOwned> ownedTrainingCardList;
};
RECORD_DERIVED(TrainingCardGetListAPIResponse, AppAPIResponseBase, ownedTrainingCardList)
ENDPOINT(TrainingCardGetList, "training-card/getList")

struct TrainingCardSellStackAPIPost : AppAPIPostBase {
    int64_t mTrainingCardId = 0;
    int64_t count = 0;
};
RECORD_DERIVED(TrainingCardSellStackAPIPost, AppAPIPostBase, mTrainingCardId, count)
struct TrainingCardSellStackAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(TrainingCardSellStackAPIResponse, AppAPIResponseBase)
ENDPOINT(TrainingCardSellStack, "training-card/sellStack")

}  // namespace engine_core::networking
