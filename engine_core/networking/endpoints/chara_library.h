/*
 * Groups the chara-library calls: the parent character list, the trust prize check and claim, and
 * a trust experience test. The check and the claim both reply with hasTrustPrize, so after
 * claiming, the caller can update its prize state from that reply instead of asking again.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/characters.h"

namespace engine_core::networking {

struct CharaLibraryGetCharaParentListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CharaLibraryGetCharaParentListAPIPost, AppAPIPostBase)
struct CharaLibraryGetCharaParentListAPIResponse : AppAPIResponseBase {
    // Entries are CharaParentBase, a different type from the CharaV2Base that chara/getList
    // returns.
    List<CharaParentBase> charaParentList;
};
RECORD_DERIVED(CharaLibraryGetCharaParentListAPIResponse, AppAPIResponseBase, charaParentList)
ENDPOINT(CharaLibraryGetCharaParentList, "chara-library/getCharaParentList")

struct CharaLibraryHasTrustPrizeAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CharaLibraryHasTrustPrizeAPIPost, AppAPIPostBase)
struct CharaLibraryHasTrustPrizeAPIResponse : AppAPIResponseBase {
    bool hasTrustPrize = false;
};
RECORD_DERIVED(CharaLibraryHasTrustPrizeAPIResponse, AppAPIResponseBase, hasTrustPrize)
ENDPOINT(CharaLibraryHasTrustPrize, "chara-library/hasTrustPrize")

struct CharaLibraryReceivePrizeAPIPost : AppAPIPostBase {
    // Parent character ids, and a list, so prizes for several parents can be claimed in one
    // request.
    List<int64_t> parentMCharaIdList;
};
RECORD_DERIVED(CharaLibraryReceivePrizeAPIPost, AppAPIPostBase, parentMCharaIdList)
struct CharaLibraryReceivePrizeAPIResponse : AppAPIResponseBase {
    // Describes the state reported with the claim, not the prizes themselves; no prize list is
    // part of this record.
    bool hasTrustPrize = false;
};
RECORD_DERIVED(CharaLibraryReceivePrizeAPIResponse, AppAPIResponseBase, hasTrustPrize)
ENDPOINT(CharaLibraryReceivePrize, "chara-library/receivePrize")

struct CharaLibraryTrainingTrustExpTestAPIPost : AppAPIPostBase {
    int64_t mCharaId = 0;
    // Kept apart from the main mCharaId, so the main character is not implied by this list or the
    // other way round.
    List<int64_t> mCharaIdSubList;
};
RECORD_DERIVED(CharaLibraryTrainingTrustExpTestAPIPost, AppAPIPostBase, mCharaId, mCharaIdSubList)
struct CharaLibraryTrainingTrustExpTestAPIResponse : AppAPIResponseBase {
    List<EnhanceLevelProgress> levelProgressList;
};
RECORD_DERIVED(CharaLibraryTrainingTrustExpTestAPIResponse, AppAPIResponseBase, levelProgressList)
ENDPOINT(CharaLibraryTrainingTrustExpTest, "chara-library/trainingTrustExpTest")

}  // namespace engine_core::networking
