/*
 * Describes character combinations: how far one has been opened, a fixed set of stats, and the
 * bonuses it brings to training. The training record embeds CombinationStatusCommon for the first
 * additions and uses record types from trainers.h for the others. Some bonuses are one integer,
 * while others are lists with a record per type.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/characters/trainers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct CombinationOpenedMinimum {
    int64_t mCombinationId = 0;
    // Progress and enhancement are separate scales; enhanceExp goes with enhanceLevel, not with
    // this field.
    int64_t progressLevel = 0;
    int64_t enhanceLevel = 0;
    int64_t enhanceExp = 0;
};
RECORD(CombinationOpenedMinimum, mCombinationId, progressLevel, enhanceLevel, enhanceExp)

struct CombinationStatusCommon {
    int64_t hp = 0;
    int64_t mp = 0;
    int64_t atk = 0;
    int64_t def = 0;
    int64_t spd = 0;
    int64_t tec = 0;
    // Five fixed slots instead of a list, so a sixth would need a new field and a new entry in the
    // RECORD line.
    int64_t param1 = 0;
    int64_t param2 = 0;
    int64_t param3 = 0;
    int64_t param4 = 0;
    int64_t param5 = 0;
};
RECORD(CombinationStatusCommon, hp, mp, atk, def, spd, tec, param1, param2, param3, param4, param5)

struct CombinationStatusTrainingBase {
    // Types and values are separate lists, so they can be matched only by position: types 3 and 7
    // with values 10 and 20 give 10 to type 3 and 20 to type 7. Equal lengths are not enforced.
    List<int64_t> typeList;
    List<int64_t> valueList;
    // A struct in spite of the Map suffix, so every stat is present and 0 adds nothing.
    CombinationStatusCommon firstParamAddMap;
    int64_t battleParamEnhanceRate = 0;
    int64_t rarePracticeEnhanceRate = 0;
    // A list, not a keyed map: finding a type means walking through it, and the list does not rule
    // out two records for one type.
    List<CharaVariableTrainerConditionEffectGradeUpOnType> conditionEffectGradeUpMapOnType;
    CharaVariableTrainerStatusCommon practiceParamAddBonusMap;
    List<CharaVariableTrainerPracticeParamEnhanceOnType> practiceParamEnhanceMapOnType;
    List<CharaVariableTrainerRarePracticeEnhanceOnType> rarePracticeEnhanceRateMapOnType;
    List<CharaVariableTrainerPopRateEnhanceOnType> popRateEnhanceMapOnType;
    List<int64_t> firstMTrainingEventRewardIdList;
    int64_t conditionEffectGradeUpRate = 0;
    // The same type as practiceParamAddBonusMap, but holding rates instead of amounts to add, so
    // the two must not be swapped.
    CharaVariableTrainerStatusCommon practiceParamRateMap;
    int64_t conditionDiscountRate = 0;
    List<CharaVariableTrainerCoachEnhanceRateOnType> coachEnhanceRateMapOnType;
    int64_t entireCoachRewardEnhanceRate = 0;
};
RECORD(CombinationStatusTrainingBase, typeList, valueList, firstParamAddMap, battleParamEnhanceRate,
       rarePracticeEnhanceRate, conditionEffectGradeUpMapOnType, practiceParamAddBonusMap,
       practiceParamEnhanceMapOnType, rarePracticeEnhanceRateMapOnType, popRateEnhanceMapOnType,
       firstMTrainingEventRewardIdList, conditionEffectGradeUpRate, practiceParamRateMap, conditionDiscountRate,
       coachEnhanceRateMapOnType, entireCoachRewardEnhanceRate)

}  // namespace engine_core::networking
