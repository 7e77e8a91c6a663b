/*
 * Describes two server calls on a character archive: one submits a batch of ids, the other takes
 * no parameters and returns the archived entries. Each call consists of a Post record, a Response
 * record and an ENDPOINT line giving the shared name prefix and the path.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/trained_characters.h"

namespace engine_core::networking {

struct CharaVariableArchiveArchiveAPIPost : AppAPIPostBase {
    List<int64_t> idList;
};
RECORD_DERIVED(CharaVariableArchiveArchiveAPIPost, AppAPIPostBase, idList)
struct CharaVariableArchiveArchiveAPIResponse : AppAPIResponseBase {};
// Adds no fields to the base response, so the archived entries have to be read through
// CharaVariableArchiveGetList.
RECORD_DERIVED(CharaVariableArchiveArchiveAPIResponse, AppAPIResponseBase)
ENDPOINT(CharaVariableArchiveArchive, "chara-variable-archive/archive")

struct CharaVariableArchiveGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CharaVariableArchiveGetListAPIPost, AppAPIPostBase)
struct CharaVariableArchiveGetListAPIResponse : AppAPIResponseBase {
    List<DTOCharaVariableArchive> charaVariableArchiveList;
};
RECORD_DERIVED(CharaVariableArchiveGetListAPIResponse, AppAPIResponseBase, charaVariableArchiveList)
ENDPOINT(CharaVariableArchiveGetList, "chara-variable-archive/getList")

}  // namespace engine_core::networking
