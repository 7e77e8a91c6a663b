/*
 * Describes rows that set costs, ranges, lotteries and conditions for training. The structs hold
 * data and decide nothing: a reader picks the rows by scenario, group or number and applies the
 * ranges and comparisons itself. Several tables are read by a group id that many rows share, and
 * not by the id of a row. Fields named as lists are either real lists or plain text, so check the
 * type before use.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct TrainingAutoCostMasterValueObject {
    int64_t id = 0;
    int64_t type = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    int64_t count = 0;
    int64_t priority = 0;
    int64_t targetValue = 0;
    // Text in spite of its name, as is mBillingRewardBonusIdList below; both have to be split
    // before single ids can be read.
    std::string adminTagIdList;
    std::string mBillingRewardBonusIdList;
    bool deleteFlg = false;
};
RECORD(TrainingAutoCostMasterValueObject, id, type, mPointId, value, count, priority, targetValue, adminTagIdList,
       mBillingRewardBonusIdList, deleteFlg)
MASTER_TABLE(TrainingAutoCost)

struct TrainingConcentrationMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    int64_t grade = 0;
    int64_t priority = 0;
    int64_t effectNumber = 0;
    int64_t level = 0;
    int64_t exp = 0;
    int64_t effectRate = 0;
    bool deleteFlg = false;
};
RECORD(TrainingConcentrationMasterValueObject, id, name, type, grade, priority, effectNumber, level, exp, effectRate,
       deleteFlg)
MASTER_TABLE(TrainingConcentration)

struct TrainingConcentrationEffectMasterValueObject {
    int64_t id = 0;
    // Refers to an effect number and not to the id of a concentration, so concentrations with the
    // same effectNumber can share one text.
    int64_t mTrainingConcentrationEffectNumber = 0;
    std::string text;
    bool deleteFlg = false;
};
RECORD(TrainingConcentrationEffectMasterValueObject, id, mTrainingConcentrationEffectNumber, text, deleteFlg)
MASTER_TABLE(TrainingConcentrationEffect)

struct TrainingConcentrationLotteryMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t mCharaId = 0;
    // A row ties one concentration to one pair of scenario and character. Two concentrations for
    // the same pair take two rows.
    int64_t mTrainingConcentrationId = 0;
    bool deleteFlg = false;
};
RECORD(TrainingConcentrationLotteryMasterValueObject, id, mTrainingScenarioId, mCharaId, mTrainingConcentrationId,
       deleteFlg)
MASTER_TABLE(TrainingConcentrationLottery)

struct TrainingConditionTierMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    std::string name;
    int64_t tier = 0;
    // The ends of the tier's range. Whether max itself still belongs to the tier is up to the code
    // that reads it, so look there before making the ranges of two tiers meet.
    int64_t min = 0;
    int64_t max = 0;
    int64_t triggerValue = 0;
    int64_t type = 0;
    bool deleteFlg = false;
};
RECORD(TrainingConditionTierMasterValueObject, id, mTrainingScenarioId, name, tier, min, max, triggerValue, type,
       deleteFlg)
MASTER_TABLE(TrainingConditionTier)

struct TrainingDraftStatusMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mRarityId = 0;
    std::string description;
    // Stands before the level fields here, and not at the end as in the other structs. RECORD
    // below has the same order, so move both or neither.
    bool deleteFlg = false;
    int64_t levelBase = 0;
    // A list of lists of numbers. The base, the additions for levels and the multipliers are kept
    // apart, so this row alone doesn't hold the finished value for a level.
    List<WrapperIntList> paramListBase;
    List<WrapperIntList> paramListLevelAdd;
    List<WrapperIntList> paramListLevelMulti;
    List<WrapperIntList> abilityList;
    List<WrapperIntList> abilityListLevelAdd;
};
RECORD(TrainingDraftStatusMasterValueObject, id, name, mRarityId, description, deleteFlg, levelBase, paramListBase,
       paramListLevelAdd, paramListLevelMulti, abilityList, abilityListLevelAdd)
MASTER_TABLE(TrainingDraftStatus)

struct TrainingDraftStatusLotteryTableElementMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingDraftStatusLotteryTableId = 0;
    int64_t mTrainingDraftStatusId = 0;
    int64_t drawLimit = 0;
    int64_t rarity = 0;
    int64_t lotteryOption = 0;
    List<int64_t> needsMBattleTagIdList;
    bool deleteFlg = false;
};
RECORD(TrainingDraftStatusLotteryTableElementMasterValueObject, id, mTrainingDraftStatusLotteryTableId,
       mTrainingDraftStatusId, drawLimit, rarity, lotteryOption, needsMBattleTagIdList, deleteFlg)
MASTER_TABLE(TrainingDraftStatusLotteryTableElement)

struct TrainingGaugeEffectMasterValueObject {
    int64_t id = 0;
    // Scenarios name these groups in mTrainingGaugeGroupIdList. Rows of a group share the value,
    // so search by this field and not by id.
    int64_t mTrainingGaugeGroupId = 0;
    int64_t effectType = 0;
    int64_t number = 0;
    int64_t type = 0;
    int64_t minValue = 0;
    int64_t maxValue = 0;
    int64_t priority = 0;
    int64_t displayType = 0;
    int64_t effectNumber = 0;
    bool deleteFlg = false;
};
RECORD(TrainingGaugeEffectMasterValueObject, id, mTrainingGaugeGroupId, effectType, number, type, minValue, maxValue,
       priority, displayType, effectNumber, deleteFlg)
MASTER_TABLE(TrainingGaugeEffect)

struct TrainingOuterConditionMasterValueObject {
    int64_t id = 0;
    // Events refer to their outer conditions by this group. A row added to a group in use
    // therefore concerns each event that names the group.
    int64_t mTrainingOuterConditionGroupId = 0;
    int64_t conditionTargetType = 0;
    int64_t conditionMasterId = 0;
    // The comparison is held as text and is not carried out here. A new spelling must also be
    // known to the code that compares with compareValue.
    std::string operatorType;
    int64_t compareValue = 0;
    bool deleteFlg = false;
};
RECORD(TrainingOuterConditionMasterValueObject, id, mTrainingOuterConditionGroupId, conditionTargetType,
       conditionMasterId, operatorType, compareValue, deleteFlg)
MASTER_TABLE(TrainingOuterCondition)

}  // namespace engine_core::master_data
