/*
 * Fetches permanent damage records, either with no selection or for given ids. Both replies hold
 * the same list type, so the same code can read either.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/characters.h"

namespace engine_core::networking {

struct CharaPermanentDamageGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CharaPermanentDamageGetListAPIPost, AppAPIPostBase)
struct CharaPermanentDamageGetListAPIResponse : AppAPIResponseBase {
    List<DTOCharaPermanentDamage> charaPermanentDamageList;
};
RECORD_DERIVED(CharaPermanentDamageGetListAPIResponse, AppAPIResponseBase, charaPermanentDamageList)
ENDPOINT(CharaPermanentDamageGetList, "chara-permanent-damage/getList")

struct CharaPermanentDamageGetListByIdListAPIPost : AppAPIPostBase {
    // Despite the name, this is one string and not a List, as is the field below. The caller must
    // turn its ids into text before filling it, and an integer list will not compile here.
    std::string uCharaIdList;
    std::string uCharaVariableIdList;
};
RECORD_DERIVED(CharaPermanentDamageGetListByIdListAPIPost, AppAPIPostBase, uCharaIdList, uCharaVariableIdList)
struct CharaPermanentDamageGetListByIdListAPIResponse : AppAPIResponseBase {
    List<DTOCharaPermanentDamage> charaPermanentDamageList;
};
RECORD_DERIVED(CharaPermanentDamageGetListByIdListAPIResponse, AppAPIResponseBase, charaPermanentDamageList)
ENDPOINT(CharaPermanentDamageGetListByIdList, "chara-permanent-damage/getListByIdList")

}  // namespace engine_core::networking
