/*
 * Describes merge extras in two parallel pairs of records, one pair for the extras and one for
 * their individualities. In each pair an entry points to its category by id, and the category and
 * the entry each carry a priority of their own. The structs only hold data: matching the ids and
 * comparing the priorities is left to the code that reads them.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct MergeExtraMergeExtraCategoryDynamic {
    int64_t searchType = 0;
    List<int64_t> mBattleTagCategoryIdList;
    int64_t priority = 0;
    int64_t tagPairMax = 0;
    // Minimum and maximum are independent fields, and the struct does not enforce their order.
    int64_t rarityMin = 0;
    int64_t rarityMax = 0;
};
RECORD(MergeExtraMergeExtraCategoryDynamic, searchType, mBattleTagCategoryIdList, priority, tagPairMax, rarityMin,
       rarityMax)

struct MergeExtraMergeExtraDynamic {
    int64_t mBattleChessMergeExtraCategoryDynamicId = 0;
    std::string mergeKey;
    List<std::string> tagList;
    // Each element is itself a list of integers, so one entry can hold several ids.
    List<WrapperIntList> rarityMCharaIdList;
    int64_t priority = 0;
};
RECORD(MergeExtraMergeExtraDynamic, mBattleChessMergeExtraCategoryDynamicId, mergeKey, tagList, rarityMCharaIdList,
       priority)

struct MergeExtraMergeExtraIndividualityCategoryDynamic {
    List<int64_t> mBattleTagCategoryIdList;
    int64_t priority = 0;
};
RECORD(MergeExtraMergeExtraIndividualityCategoryDynamic, mBattleTagCategoryIdList, priority)

struct MergeExtraMergeExtraIndividualityDynamic {
    int64_t mBattleChessMergeExtraIndividualityCategoryDynamicId = 0;
    std::string name;
    List<std::string> tagList;
    List<WrapperIntList> paramCorrectionList;
    int64_t priority = 0;
};
RECORD(MergeExtraMergeExtraIndividualityDynamic, mBattleChessMergeExtraIndividualityCategoryDynamicId, name, tagList,
       paramCorrectionList, priority)

}  // namespace engine_core::networking
