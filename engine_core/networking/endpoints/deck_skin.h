/*
 * Describes the request that fetches deck skin ids: the post adds no fields of its own, and the
 * answer is a plain list of ids.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct DeckSkinGetDataAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DeckSkinGetDataAPIPost, AppAPIPostBase)
struct DeckSkinGetDataAPIResponse : AppAPIResponseBase {
    List<int64_t> mDeckSkinIdList;
};
RECORD_DERIVED(DeckSkinGetDataAPIResponse, AppAPIResponseBase, mDeckSkinIdList)
ENDPOINT(DeckSkinGetData, "deck-skin/getData")

}  // namespace engine_core::networking
