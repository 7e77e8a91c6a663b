/*
 * Describes four master tables about combinations of characters: the combination, its characters,
 * its progress levels and the training bonuses it gives. Character and bonus rows name their
 * combination directly. Progress rows name a group instead, which the combination refers to, so
 * both sides must carry the same group id. A reader starts from a CombinationMasterValueObject and
 * uses its id for the former and its group id for the latter.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct CombinationMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    int64_t mRarityId = 0;
    int64_t mCombinationProgressGroupId = 0;
    int64_t mCombinationEnhanceGroupId = 0;
    int64_t mCombinationMaterialGroupId = 0;
    // A number rather than a bool, and separate from startAt; the row itself doesn't connect the
    // two.
    int64_t isOpened = 0;
    ServerDate startAt;
    int64_t sortNumber = 0;
    int64_t mServerId = 0;
    bool deleteFlg = false;
};
RECORD(CombinationMasterValueObject, id, adminName, name, mRarityId, mCombinationProgressGroupId,
       mCombinationEnhanceGroupId, mCombinationMaterialGroupId, isOpened, startAt, sortNumber, mServerId, deleteFlg)
MASTER_TABLE(Combination)

struct CombinationCharaMasterValueObject {
    int64_t id = 0;
    int64_t mCombinationId = 0;
    int64_t mCharaId = 0;
    int64_t materialExp = 0;
    bool deleteFlg = false;
};
RECORD(CombinationCharaMasterValueObject, id, mCombinationId, mCharaId, materialExp, deleteFlg)
MASTER_TABLE(CombinationChara)

struct CombinationProgressMasterValueObject {
    int64_t id = 0;
    // Matches the field of the same name in CombinationMasterValueObject. Combinations with the
    // same group share these rows, so a change to one row affects all of them.
    int64_t mCombinationProgressGroupId = 0;
    int64_t level = 0;
    int64_t conditionType = 0;
    int64_t conditionValue = 0;
    int64_t conditionValueSub = 0;
    bool deleteFlg = false;
};
RECORD(CombinationProgressMasterValueObject, id, mCombinationProgressGroupId, level, conditionType, conditionValue,
       conditionValueSub, deleteFlg)
MASTER_TABLE(CombinationProgress)

struct CombinationTrainingStatusMasterValueObject {
    int64_t id = 0;
    int64_t mCombinationId = 0;
    int64_t progressLevel = 0;
    // From here to entireCoachRewardEnhanceRate, the fields have the same names, types and order
    // as in CharaTrainingComboBuffStatusMasterValueObject, so code for one set of bonuses is easy
    // to keep in step with the other.
    List<int64_t> typeList;
    // Independent of typeList in length as far as the struct is concerned; check both before using
    // a common index.
    List<int64_t> valueList;
    // The maps in this row are kept as text, so code that needs single entries has to parse them
    // first.
    std::string firstParamAddMap;
    int64_t battleParamEnhanceRate = 0;
    int64_t rarePracticeEnhanceRate = 0;
    std::string conditionEffectGradeUpMapOnType;
    std::string practiceParamAddBonusMap;
    std::string practiceParamEnhanceMapOnType;
    std::string rarePracticeEnhanceRateMapOnType;
    std::string popRateEnhanceMapOnType;
    // Named a list, but stored as one text, unlike typeList and valueList.
    std::string firstMTrainingEventRewardIdList;
    int64_t conditionEffectGradeUpRate = 0;
    std::string practiceParamRateMap;
    int64_t conditionDiscountRate = 0;
    std::string coachEnhanceRateMapOnType;
    int64_t entireCoachRewardEnhanceRate = 0;
    bool deleteFlg = false;
};
RECORD(CombinationTrainingStatusMasterValueObject, id, mCombinationId, progressLevel, typeList, valueList,
       firstParamAddMap, battleParamEnhanceRate, rarePracticeEnhanceRate, conditionEffectGradeUpMapOnType,
       practiceParamAddBonusMap, practiceParamEnhanceMapOnType, rarePracticeEnhanceRateMapOnType,
       popRateEnhanceMapOnType, firstMTrainingEventRewardIdList, conditionEffectGradeUpRate, practiceParamRateMap,
       conditionDiscountRate, coachEnhanceRateMapOnType, entireCoachRewardEnhanceRate, deleteFlg)
MASTER_TABLE(CombinationTrainingStatus)

}  // namespace engine_core::master_data
