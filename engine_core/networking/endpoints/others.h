#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct OthersPseudoPreviewAPIPost : AppAPIPostBase {
    int64_t number = 0;
};
RECORD_DERIVED(OthersPseudoPreviewAPIPost, AppAPIPostBase, number)
struct OthersPseudoPreviewAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(OthersPseudoPreviewAPIResponse, AppAPIResponseBase)
ENDPOINT(OthersPseudoPreview, "others/pseudoPreview")

}  // namespace engine_core::networking
