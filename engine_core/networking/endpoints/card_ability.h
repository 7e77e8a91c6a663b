/*
 * Fetches card ability data through one call whose request adds no fields to the base and whose
 * reply holds a single CardAbilityUserData record rather than a bare list.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/characters.h"

namespace engine_core::networking {

struct CardAbilityGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CardAbilityGetListAPIPost, AppAPIPostBase)
struct CardAbilityGetListAPIResponse : AppAPIResponseBase {
    CardAbilityUserData userData;
};
RECORD_DERIVED(CardAbilityGetListAPIResponse, AppAPIResponseBase, userData)
ENDPOINT(CardAbilityGetList, "card-ability/getList")

}  // namespace engine_core::networking
