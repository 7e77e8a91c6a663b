/*
 * Declares the calls for the merge extras of battle chess: one reads the archive list, one saves
 * to it and one fetches the master data. The archive travels as plain character ids in both
 * directions, while the master data comes as four lists in a single reply.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/dynamic_merge_extras.h"

namespace engine_core::networking {

struct BattleChessGetMergeExtraArchiveListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(BattleChessGetMergeExtraArchiveListAPIPost, AppAPIPostBase)
struct BattleChessGetMergeExtraArchiveListAPIResponse : AppAPIResponseBase {
    // Has the same name and type as the list in the post of saveMergeExtraList, so the ids can be
    // passed on without conversion.
    List<int64_t> mCharaIdList;
};
RECORD_DERIVED(BattleChessGetMergeExtraArchiveListAPIResponse, AppAPIResponseBase, mCharaIdList)
ENDPOINT(BattleChessGetMergeExtraArchiveList, "battle-chess/getMergeExtraArchiveList")

struct BattleChessGetMergeExtraMasterAPIPost : AppAPIPostBase {};
RECORD_DERIVED(BattleChessGetMergeExtraMasterAPIPost, AppAPIPostBase)
struct BattleChessGetMergeExtraMasterAPIResponse : AppAPIResponseBase {
    // Extras and individualities each come with a list of categories. All four lists arrive in one
    // reply, so a hook can replace them together and never mixes old and new ones.
    List<MergeExtraMergeExtraDynamic> battleChessMergeExtraList;
    List<MergeExtraMergeExtraCategoryDynamic> battleChessMergeExtraCategoryList;
    List<MergeExtraMergeExtraIndividualityDynamic> battleChessMergeExtraIndividualityList;
    List<MergeExtraMergeExtraIndividualityCategoryDynamic> battleChessMergeExtraIndividualityCategoryList;
};
RECORD_DERIVED(BattleChessGetMergeExtraMasterAPIResponse, AppAPIResponseBase, battleChessMergeExtraList,
               battleChessMergeExtraCategoryList, battleChessMergeExtraIndividualityList,
               battleChessMergeExtraIndividualityCategoryList)
ENDPOINT(BattleChessGetMergeExtraMaster, "battle-chess/getMergeExtraMaster")

struct BattleChessSaveMergeExtraListAPIPost : AppAPIPostBase {
    // The post has no field to tell whether these ids are added to the saved ones or replace them.
    List<int64_t> mCharaIdList;
};
RECORD_DERIVED(BattleChessSaveMergeExtraListAPIPost, AppAPIPostBase, mCharaIdList)
struct BattleChessSaveMergeExtraListAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BattleChessSaveMergeExtraListAPIResponse, AppAPIResponseBase)
ENDPOINT(BattleChessSaveMergeExtraList, "battle-chess/saveMergeExtraList")

}  // namespace engine_core::networking
