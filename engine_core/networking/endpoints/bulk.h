/*
 * Packs a list of request entries into one post to bulk/index and receives a matching kind of
 * list, one of response entries, in a single reply.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/bulk.h"

namespace engine_core::networking {

// Sends several requests at once; see bulk_api.h.
struct BulkIndexAPIPost : AppAPIPostBase {
    List<DTOBulkRequest> requestList;
    // An int64_t rather than a bool, and 0 unless the caller sets it.
    int64_t ignoreError = 0;
};
RECORD_DERIVED(BulkIndexAPIPost, AppAPIPostBase, requestList, ignoreError)
struct BulkIndexAPIResponse : AppAPIResponseBase {
    List<DTOBulkResponse> responseList;
};
RECORD_DERIVED(BulkIndexAPIResponse, AppAPIResponseBase, responseList)
ENDPOINT(BulkIndex, "bulk/index")

}  // namespace engine_core::networking
