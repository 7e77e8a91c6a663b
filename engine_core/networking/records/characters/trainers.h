#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct CharaVariableTrainerStatusCommon {
    int64_t hp = 0;
    int64_t mp = 0;
    int64_t atk = 0;
    int64_t def = 0;
    int64_t spd = 0;
    int64_t tec = 0;
    int64_t param1 = 0;
    int64_t param2 = 0;
    int64_t param3 = 0;
    int64_t param4 = 0;
    int64_t param5 = 0;
};
RECORD(CharaVariableTrainerStatusCommon, hp, mp, atk, def, spd, tec, param1, param2, param3, param4, param5)

struct CharaVariableTrainerConditionEffectGradeUpOnType {
    int64_t practiceType = 0;
    int64_t grade = 0;
    int64_t rate = 0;
};
RECORD(CharaVariableTrainerConditionEffectGradeUpOnType, practiceType, grade, rate)

struct CharaVariableTrainerPracticeParamEnhanceOnType {
    int64_t practiceType = 0;
    CharaVariableTrainerStatusCommon rateMap;
};
RECORD(CharaVariableTrainerPracticeParamEnhanceOnType, practiceType, rateMap)

struct CharaVariableTrainerRarePracticeEnhanceOnType {
    int64_t practiceType = 0;
    int64_t rate = 0;
};
RECORD(CharaVariableTrainerRarePracticeEnhanceOnType, practiceType, rate)

struct CharaVariableTrainerPopRateEnhanceOnType {
    int64_t practiceType = 0;
    int64_t rate = 0;
};
RECORD(CharaVariableTrainerPopRateEnhanceOnType, practiceType, rate)

struct CharaVariableTrainerCoachEnhanceRateOnType {
    int64_t practiceType = 0;
    int64_t rate = 0;
};
RECORD(CharaVariableTrainerCoachEnhanceRateOnType, practiceType, rate)

// A piece of equipment that the player owns, with the skills that were drawn for it.
struct CharaVariableTrainerBase {
    int64_t id = 0;
    int64_t uMasterId = 0;
    int64_t mCharaId = 0;  // the assist equipment
    int64_t level = 0;
    List<int64_t> typeList;
    List<int64_t> valueList;
    CharaVariableTrainerStatusCommon firstParamAddMap;
    int64_t battleParamEnhanceRate = 0;
    int64_t rarePracticeEnhanceRate = 0;
    CharaVariableTrainerStatusCommon battleParamEnhanceMap;
    List<CharaVariableTrainerConditionEffectGradeUpOnType> conditionEffectGradeUpMapOnType;
    CharaVariableTrainerStatusCommon practiceParamAddBonusMap;
    List<CharaVariableTrainerPracticeParamEnhanceOnType> practiceParamEnhanceMapOnType;
    List<CharaVariableTrainerRarePracticeEnhanceOnType> rarePracticeEnhanceRateMapOnType;
    List<CharaVariableTrainerPopRateEnhanceOnType> popRateEnhanceMapOnType;
    List<int64_t> firstMTrainingEventRewardIdList;
    CharaVariableTrainerStatusCommon practiceParamRateMap;
    List<CharaVariableTrainerCoachEnhanceRateOnType> coachEnhanceRateMapOnType;
    int64_t entireCoachRewardEnhanceRate = 0;
    CharaVariableTrainerStatusCommon entireCoachStatusEnhanceRateMap;
    CharaVariableTrainerLotteryProcess lotteryProcessJson;
    bool isLocked = false;
    bool isReLotteryLocked = false;
    int64_t rankNumber = 0;
    int64_t lotteryRarityValue = 0;
    List<int64_t> mTrainingCardIdList;
    ServerDate createdAt;
};
RECORD(CharaVariableTrainerBase, id, uMasterId, mCharaId, level, typeList, valueList, firstParamAddMap,
       battleParamEnhanceRate, rarePracticeEnhanceRate, battleParamEnhanceMap, conditionEffectGradeUpMapOnType,
       practiceParamAddBonusMap, practiceParamEnhanceMapOnType, rarePracticeEnhanceRateMapOnType,
       popRateEnhanceMapOnType, firstMTrainingEventRewardIdList, practiceParamRateMap, coachEnhanceRateMapOnType,
       entireCoachRewardEnhanceRate, entireCoachStatusEnhanceRateMap, lotteryProcessJson, isLocked, isReLotteryLocked,
       rankNumber, lotteryRarityValue, mTrainingCardIdList, createdAt)

}  // namespace engine_core::networking
