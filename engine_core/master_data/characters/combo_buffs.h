/*
 * Describes the training buffs for combos of characters in three master tables. The buff's own row
 * has just its name, start and sort number; its characters and its effects are in element and
 * status rows that point back with mCharaTrainingComboBuffId. A reader therefore finds the buff
 * first and collects the other rows by its id.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct CharaTrainingComboBuffMasterValueObject {
    int64_t id = 0;
    std::string name;
    ServerDate startAt;
    int64_t sortNumber = 0;
    bool deleteFlg = false;
};
RECORD(CharaTrainingComboBuffMasterValueObject, id, name, startAt, sortNumber, deleteFlg)
MASTER_TABLE(CharaTrainingComboBuff)

struct CharaTrainingComboBuffElementMasterValueObject {
    int64_t id = 0;
    int64_t mCharaTrainingComboBuffId = 0;
    int64_t mCharaId = 0;
    bool deleteFlg = false;
};
RECORD(CharaTrainingComboBuffElementMasterValueObject, id, mCharaTrainingComboBuffId, mCharaId, deleteFlg)
MASTER_TABLE(CharaTrainingComboBuffElement)

struct CharaTrainingComboBuffStatusMasterValueObject {
    int64_t id = 0;
    int64_t mCharaTrainingComboBuffId = 0;
    // A status row has a required level as well as a required count, so one buff can have several
    // rows with different requirements.
    int64_t requireLevel = 0;
    int64_t requireCount = 0;
    // The bonus fields from here to entireCoachRewardEnhanceRate are the same as in
    // CombinationTrainingStatusMasterValueObject; a new kind of bonus may be needed in both.
    List<int64_t> typeList;
    List<int64_t> valueList;
    // Text that has to be parsed before use, like the other maps in this row.
    std::string firstParamAddMap;
    int64_t battleParamEnhanceRate = 0;
    int64_t rarePracticeEnhanceRate = 0;
    std::string conditionEffectGradeUpMapOnType;
    std::string practiceParamAddBonusMap;
    std::string practiceParamEnhanceMapOnType;
    std::string rarePracticeEnhanceRateMapOnType;
    std::string popRateEnhanceMapOnType;
    std::string firstMTrainingEventRewardIdList;
    int64_t conditionEffectGradeUpRate = 0;
    std::string practiceParamRateMap;
    int64_t conditionDiscountRate = 0;
    std::string coachEnhanceRateMapOnType;
    int64_t entireCoachRewardEnhanceRate = 0;
    // This table has this map in addition to the common bonus fields;
    // CombinationTrainingStatusMasterValueObject doesn't have it.
    std::string entireCoachStatusEnhanceRateMap;
    int64_t sortNumber = 0;
    bool deleteFlg = false;
};
RECORD(CharaTrainingComboBuffStatusMasterValueObject, id, mCharaTrainingComboBuffId, requireLevel, requireCount,
       typeList, valueList, firstParamAddMap, battleParamEnhanceRate, rarePracticeEnhanceRate,
       conditionEffectGradeUpMapOnType, practiceParamAddBonusMap, practiceParamEnhanceMapOnType,
       rarePracticeEnhanceRateMapOnType, popRateEnhanceMapOnType, firstMTrainingEventRewardIdList,
       conditionEffectGradeUpRate, practiceParamRateMap, conditionDiscountRate, coachEnhanceRateMapOnType,
       entireCoachRewardEnhanceRate, entireCoachStatusEnhanceRateMap, sortNumber, deleteFlg)
MASTER_TABLE(CharaTrainingComboBuffStatus)

}  // namespace engine_core::master_data
