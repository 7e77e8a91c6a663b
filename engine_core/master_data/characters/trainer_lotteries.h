/*
 * Describes in seven tables what a trainer lottery can draw. A lottery row points to a group of
 * slots, to a list of frame table groups and to a group of reloads. Frame table rows lead through
 * a content group to content rows, and each of those names a status row, which holds the effects.
 * Reload rows lead to detail rows through a group as well. A group id stands for all rows that
 * carry it, not for the id of one row, and nothing here checks that a link leads anywhere.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct CharaTrainerLotteryMasterValueObject {
    int64_t id = 0;
    int64_t mCharaTrainerLotterySlotGroupId = 0;
    // Each entry is the group id of frame table rows, so one lottery can use several groups.
    List<int64_t> mCharaTrainerLotteryFrameTableGroupIdList;
    int64_t lotteryRarityCoefficient = 0;
    // The default of 0 stands for a lottery that can't be reloaded.
    int64_t mCharaTrainerLotteryReloadGroupId = 0;
    int64_t iconType = 0;
    bool deleteFlg = false;

    // Judges by the group id alone: 0 gives false and 7 gives true, whether or not the reload
    // table has rows for group 7.
    bool CanLotteryReload() const { return mCharaTrainerLotteryReloadGroupId > 0; }
};
RECORD(CharaTrainerLotteryMasterValueObject, id, mCharaTrainerLotterySlotGroupId,
       mCharaTrainerLotteryFrameTableGroupIdList, lotteryRarityCoefficient, mCharaTrainerLotteryReloadGroupId, iconType,
       deleteFlg)
MASTER_TABLE(CharaTrainerLottery)

struct CharaTrainerLotteryContentMasterValueObject {
    int64_t id = 0;
    int64_t mCharaTrainerLotteryContentGroupId = 0;
    // Several content rows can name the same status, each with a rate of its own.
    int64_t mCharaTrainerLotteryStatusId = 0;
    int64_t rate = 0;
    bool deleteFlg = false;
};
RECORD(CharaTrainerLotteryContentMasterValueObject, id, mCharaTrainerLotteryContentGroupId,
       mCharaTrainerLotteryStatusId, rate, deleteFlg)
MASTER_TABLE(CharaTrainerLotteryContent)

struct CharaTrainerLotteryFrameTableMasterValueObject {
    int64_t id = 0;
    int64_t mCharaTrainerLotteryFrameTableGroupId = 0;
    // Refers to the group rather than to single content rows, so several frame tables can share
    // the same contents.
    int64_t mCharaTrainerLotteryContentGroupId = 0;
    int64_t rate = 0;
    int64_t priorityGroupId = 0;
    int64_t mRarityId = 0;
    std::string description;
    bool deleteFlg = false;
};
RECORD(CharaTrainerLotteryFrameTableMasterValueObject, id, mCharaTrainerLotteryFrameTableGroupId,
       mCharaTrainerLotteryContentGroupId, rate, priorityGroupId, mRarityId, description, deleteFlg)
MASTER_TABLE(CharaTrainerLotteryFrameTable)

// What changes when the skills of equipment are drawn again.
enum class SkillReloadType : int64_t { All = 1, SelectFrame, SelectValue, SelectTable };

struct CharaTrainerLotteryReloadMasterValueObject {
    int64_t id = 0;
    int64_t mCharaTrainerLotteryReloadGroupId = 0;
    int64_t subNumber = 0;
    // A plain number, not the enum. SkillReloadType starts at 1, so the default of 0 matches none
    // of its values.
    int64_t reloadType = 0;
    int64_t reloadValue = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    // The detail rows carry this group id under the same name, which lacks the word Reload in both
    // tables.
    int64_t mCharaTrainerLotteryDetailGroupId = 0;
    // Text in spite of its name, so it has to be parsed before its entries can be used.
    std::string enhanceRateList;
    bool deleteFlg = false;
};
RECORD(CharaTrainerLotteryReloadMasterValueObject, id, mCharaTrainerLotteryReloadGroupId, subNumber, reloadType,
       reloadValue, mPointId, value, mCharaTrainerLotteryDetailGroupId, enhanceRateList, deleteFlg)
MASTER_TABLE(CharaTrainerLotteryReload)

struct CharaTrainerLotteryReloadDetailMasterValueObject {
    int64_t id = 0;
    int64_t mCharaTrainerLotteryDetailGroupId = 0;
    int64_t number = 0;
    int64_t lotteryType = 0;
    std::string text;
    int64_t effectType = 0;
    std::string lotteryList;
    bool deleteFlg = false;
};
RECORD(CharaTrainerLotteryReloadDetailMasterValueObject, id, mCharaTrainerLotteryDetailGroupId, number, lotteryType,
       text, effectType, lotteryList, deleteFlg)
MASTER_TABLE(CharaTrainerLotteryReloadDetail)

struct CharaTrainerLotterySlotMasterValueObject {
    int64_t id = 0;
    int64_t mCharaTrainerLotterySlotGroupId = 0;
    int64_t slotLength = 0;
    int64_t rate = 0;
    bool deleteFlg = false;
};
RECORD(CharaTrainerLotterySlotMasterValueObject, id, mCharaTrainerLotterySlotGroupId, slotLength, rate, deleteFlg)
MASTER_TABLE(CharaTrainerLotterySlot)

struct CharaTrainerLotteryStatusMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string adminName;
    List<int64_t> typeList;
    List<int64_t> valueList;
    // This and the other fields with Map in their names are text and have to be parsed before use.
    std::string firstParamAddMap;
    int64_t battleParamEnhanceRate = 0;
    int64_t rarePracticeEnhanceRate = 0;
    std::string battleParamEnhanceMap;
    std::string conditionEffectGradeUpMapOnType;
    std::string practiceParamAddBonusMap;
    std::string practiceParamEnhanceMapOnType;
    std::string rarePracticeEnhanceRateMapOnType;
    std::string popRateEnhanceMapOnType;
    // Text as well, unlike typeList, valueList and mTrainingCardIdList, which are real lists.
    std::string firstMTrainingEventRewardIdList;
    std::string practiceParamRateMap;
    std::string coachEnhanceRateMapOnType;
    int64_t entireCoachRewardEnhanceRate = 0;
    std::string entireCoachStatusEnhanceRateMap;
    int64_t trainingPointEnhanceRate = 0;
    int64_t trainingPointLevelCostDiscountRate = 0;
    int64_t handResetCostDiscountRate = 0;
    std::string additionConditionEffectGradeUpMapOnType;
    int64_t eventSkillLevelUpRate = 0;
    int64_t practiceSkillLevelUpRate = 0;
    int64_t getAbilityEnhanceRate = 0;
    std::string correctionEnhanceRateMap;
    int64_t lotteryRarityValue = 0;
    bool isReloadOverwrite = false;
    // This and the next two fields are numbers here, but text in the rows of CharaTrainingStatus,
    // so code for one table can't simply be used for the other.
    int64_t addConcentrationExp = 0;
    int64_t addConcentrationExpRate = 0;
    int64_t addConcentrationTotalExpRate = 0;
    List<int64_t> mTrainingCardIdList;
    std::string additionCardRoleComboRateMap;
    bool deleteFlg = false;
};
// Names every field in the order of the struct. Keep the two in step when a field is added or
// moved.
RECORD(CharaTrainerLotteryStatusMasterValueObject, id, name, adminName, typeList, valueList, firstParamAddMap,
       battleParamEnhanceRate, rarePracticeEnhanceRate, battleParamEnhanceMap, conditionEffectGradeUpMapOnType,
       practiceParamAddBonusMap, practiceParamEnhanceMapOnType, rarePracticeEnhanceRateMapOnType,
       popRateEnhanceMapOnType, firstMTrainingEventRewardIdList, practiceParamRateMap, coachEnhanceRateMapOnType,
       entireCoachRewardEnhanceRate, entireCoachStatusEnhanceRateMap, trainingPointEnhanceRate,
       trainingPointLevelCostDiscountRate, handResetCostDiscountRate, additionConditionEffectGradeUpMapOnType,
       eventSkillLevelUpRate, practiceSkillLevelUpRate, getAbilityEnhanceRate, correctionEnhanceRateMap,
       lotteryRarityValue, isReloadOverwrite, addConcentrationExp, addConcentrationExpRate,
       addConcentrationTotalExpRate, mTrainingCardIdList, additionCardRoleComboRateMap, deleteFlg)
MASTER_TABLE(CharaTrainerLotteryStatus)

}  // namespace engine_core::master_data
