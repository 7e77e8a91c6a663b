/*
 * Describes the calls around character combinations: reading the opened ones, reading the training
 * buff, and advancing one or several. Both progress replies return the same two values that the
 * read calls deliver, so a client can update its state straight from them. Reads use ENDPOINT
 * while the two calls that change progress use ENDPOINT_ONCE; keep that split when adding calls.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/combinations.h"

namespace engine_core::networking {

struct CombinationGetListOpenedAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CombinationGetListOpenedAPIPost, AppAPIPostBase)
struct CombinationGetListOpenedAPIResponse : AppAPIResponseBase {
    List<CombinationOpenedMinimum> openedList;
};
RECORD_DERIVED(CombinationGetListOpenedAPIResponse, AppAPIResponseBase, openedList)
ENDPOINT(CombinationGetListOpened, "combination/getListOpened")

struct CombinationGetTrainingBuffAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CombinationGetTrainingBuffAPIPost, AppAPIPostBase)
struct CombinationGetTrainingBuffAPIResponse : AppAPIResponseBase {
    // One status object for the user as a whole; the request has no field to ask about a
    // particular combination.
    CombinationStatusTrainingBase statusTrainingBase;
};
RECORD_DERIVED(CombinationGetTrainingBuffAPIResponse, AppAPIResponseBase, statusTrainingBase)
ENDPOINT(CombinationGetTrainingBuff, "combination/getTrainingBuff")

struct CombinationProgressAPIPost : AppAPIPostBase {
    int64_t mCombinationId = 0;
};
RECORD_DERIVED(CombinationProgressAPIPost, AppAPIPostBase, mCombinationId)
struct CombinationProgressAPIResponse : AppAPIResponseBase {
    // Same type as the reply of CombinationGetListOpened, which allows one merge routine for both.
    List<CombinationOpenedMinimum> openedList;
    CombinationStatusTrainingBase statusTrainingBase;
};
RECORD_DERIVED(CombinationProgressAPIResponse, AppAPIResponseBase, openedList, statusTrainingBase)
ENDPOINT_ONCE(CombinationProgress, "combination/progress")

struct CombinationProgressBulkAPIPost : AppAPIPostBase {
    // Carries several ids in one request. The reply still has a single statusTrainingBase, so the
    // buff is not broken down per id.
    List<int64_t> mCombinationIdList;
};
RECORD_DERIVED(CombinationProgressBulkAPIPost, AppAPIPostBase, mCombinationIdList)
struct CombinationProgressBulkAPIResponse : AppAPIResponseBase {
    List<CombinationOpenedMinimum> openedList;
    CombinationStatusTrainingBase statusTrainingBase;
};
RECORD_DERIVED(CombinationProgressBulkAPIResponse, AppAPIResponseBase, openedList, statusTrainingBase)
ENDPOINT_ONCE(CombinationProgressBulk, "combination/progressBulk")

}  // namespace engine_core::networking
