/*
 * Describes the merge of two characters: the record names the lower and the higher character id, a
 * condition and the merged character. The buff record is separate and is not referenced by the
 * merge record.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct MergeExtraMergeExtraCondition {
    std::string conditionText;
    // A single string in spite of its name.
    std::string conditionList;
};
RECORD(MergeExtraMergeExtraCondition, conditionText, conditionList)

struct MergeExtraMergeExtra {
    std::string mergeKey;
    int64_t playerIndex = 0;
    int64_t mCharaIdLower = 0;
    int64_t mCharaIdHigher = 0;
    MergeExtraMergeExtraCondition condition;
    // Held by value, so BattleV2Chara has to be a complete type before this struct.
    BattleV2Chara charaMerged;
};
RECORD(MergeExtraMergeExtra, mergeKey, playerIndex, mCharaIdLower, mCharaIdHigher, condition, charaMerged)

struct BattleV2BattleChessMergeBuffInfo {
    int64_t buffType = 0;
    List<WrapperIntList> buffRange;
};
RECORD(BattleV2BattleChessMergeBuffInfo, buffType, buffRange)

}  // namespace engine_core::networking
