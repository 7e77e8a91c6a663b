/*
 * Declares a single call without any fields of its own in either direction, so both the post and
 * the reply consist of what their base records carry.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct SpecificationForResponseDataCommonParamSchemaAPIPost : AppAPIPostBase {};
RECORD_DERIVED(SpecificationForResponseDataCommonParamSchemaAPIPost, AppAPIPostBase)
struct SpecificationForResponseDataCommonParamSchemaAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(SpecificationForResponseDataCommonParamSchemaAPIResponse, AppAPIResponseBase)
ENDPOINT(SpecificationForResponseDataCommonParamSchema, "specification/forResponseDataCommonParamSchema")

}  // namespace engine_core::networking
