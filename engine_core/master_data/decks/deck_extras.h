/*
 * Declares the rows of six tables about decks: enhancements and their levels, extra decks and
 * their tiredness, and the kits a team wears. Most of it is plain data, where each struct is
 * followed by a RECORD list of its fields and then by its table. Rows refer to each other by id
 * only, so following such a link takes a search in the other table. Only the kits have logic:
 * their table's searches choose by category and default flag, and compare settings through
 * LooksLike.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct DeckCapacityEnhanceMasterValueObject {
    int64_t id = 0;
    // DeckEnhance rows carry this id too, so the two tables can be matched by it.
    int64_t mPlayerEnhanceId = 0;
    int64_t level = 0;
    int64_t cost = 0;
    int64_t slotCount = 0;
    bool deleteFlg = false;
};
// The list is written by hand, so a field renamed in the struct must be renamed here as well.
RECORD(DeckCapacityEnhanceMasterValueObject, id, mPlayerEnhanceId, level, cost, slotCount, deleteFlg)
MASTER_TABLE(DeckCapacityEnhance)

struct DeckEnhanceMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    // The same kind of id as in DeckCapacityEnhance. It is separate from this row's own id.
    int64_t mPlayerEnhanceId = 0;
    bool deleteFlg = false;
};
RECORD(DeckEnhanceMasterValueObject, id, adminName, mPlayerEnhanceId, deleteFlg)
MASTER_TABLE(DeckEnhance)

struct DeckEnhanceTrainingStatusMasterValueObject {
    int64_t id = 0;
    int64_t mDeckEnhanceId = 0;
    int64_t level = 0;
    std::string name;
    std::string description;
    int64_t deckUseType = 0;
    int64_t deckSlotIndex = 0;
    int64_t targetType = 0;
    bool deleteFlg = false;
    // Real lists of numbers, unlike the maps below, which stay text.
    List<int64_t> typeList;
    List<int64_t> valueList;
    // This map and the others below are kept as unparsed text. Whoever needs an entry must parse
    // the string first, and must be ready for the empty string that the field has by default.
    std::string firstParamAddMap;
    std::string practiceParamAddMap;
    // The rates that aren't maps are whole numbers, so a fraction can't be stored in them
    // directly.
    int64_t practiceParamEnhanceRate = 0;
    int64_t battleParamEnhanceRate = 0;
    int64_t conditionDiscountPractice = 0;
    int64_t conditionDiscountFusion = 0;
    int64_t rarePracticeEnhanceRate = 0;
    int64_t skillLevelUp = 0;
    int64_t practiceLevelEnhance = 0;
    int64_t popRateUp = 0;
    int64_t specialRateUp = 0;
    int64_t conditionRecoverUp = 0;
    int64_t eventStatusEnhanceRate = 0;
    int64_t practiceExpEnhanceRate = 0;
    std::string battleParamEnhanceMap;
    std::string eventStatusEnhanceMap;
    std::string conditionEffectGradeUpMapOnType;
    std::string practiceParamAddBonusMap;
    std::string practiceParamEnhanceMapOnType;
    std::string rarePracticeEnhanceRateMapOnType;
    std::string popRateEnhanceMapOnType;
    // Text in spite of its name: unlike typeList, it can't be walked through before it is parsed.
    std::string firstMTrainingEventRewardIdList;
    int64_t conditionEffectGradeUpRate = 0;
    std::string practiceParamRateMap;
    int64_t conditionDiscountRate = 0;
    std::string practiceConcentrationEnhanceRateMapOnGrade;
    std::string practiceConcentrationEnhanceRateMap;
    std::string concentrationEnhanceRateMapOnGrade;
    std::string concentrationEnhanceRateMap;
    int64_t inspireEnhanceRate = 0;
    std::string correctionEnhanceRateMap;
    std::string firstParamRateMap;
    std::string firstParamAddRateMap;
    std::string practiceParamRateBonusMap;
    int64_t getAbilityEnhanceRate = 0;
    int64_t practiceSkillLevelUpRate = 0;
    std::string eventStatusParamAddMap;
    int64_t eventSkillLevelUpRate = 0;
    int64_t concentrationEnhanceRate = 0;
    int64_t traineeJoinBonusEnhanceRate = 0;
    int64_t coachEnhanceRate = 0;
    std::string coachEnhanceRateMapOnType;
    int64_t highRankCoachRate = 0;
    int64_t coachRewardEnhanceRate = 0;
    int64_t entireCoachRewardEnhanceRate = 0;
    int64_t trainingPointEnhanceRate = 0;
    int64_t trainingPointLevelCostDiscountRate = 0;
    int64_t handResetCostDiscountRate = 0;
    std::string coachStatusEnhanceRateMap;
    std::string entireCoachStatusEnhanceRateMap;
    std::string additionConditionEffectGradeUpMapOnType;
    // This field and the two after it are strings, though their names resemble those of the
    // numeric fields above. Arithmetic on them needs a conversion first.
    std::string addConcentrationExp;
    std::string addConcentrationExpRate;
    std::string addConcentrationTotalExpRate;
};
RECORD(DeckEnhanceTrainingStatusMasterValueObject, id, mDeckEnhanceId, level, name, description, deckUseType,
       deckSlotIndex, targetType, deleteFlg, typeList, valueList, firstParamAddMap, practiceParamAddMap,
       practiceParamEnhanceRate, battleParamEnhanceRate, conditionDiscountPractice, conditionDiscountFusion,
       rarePracticeEnhanceRate, skillLevelUp, practiceLevelEnhance, popRateUp, specialRateUp, conditionRecoverUp,
       eventStatusEnhanceRate, practiceExpEnhanceRate, battleParamEnhanceMap, eventStatusEnhanceMap,
       conditionEffectGradeUpMapOnType, practiceParamAddBonusMap, practiceParamEnhanceMapOnType,
       rarePracticeEnhanceRateMapOnType, popRateEnhanceMapOnType, firstMTrainingEventRewardIdList,
       conditionEffectGradeUpRate, practiceParamRateMap, conditionDiscountRate,
       practiceConcentrationEnhanceRateMapOnGrade, practiceConcentrationEnhanceRateMap,
       concentrationEnhanceRateMapOnGrade, concentrationEnhanceRateMap, inspireEnhanceRate, correctionEnhanceRateMap,
       firstParamRateMap, firstParamAddRateMap, practiceParamRateBonusMap, getAbilityEnhanceRate,
       practiceSkillLevelUpRate, eventStatusParamAddMap, eventSkillLevelUpRate, concentrationEnhanceRate,
       traineeJoinBonusEnhanceRate, coachEnhanceRate, coachEnhanceRateMapOnType, highRankCoachRate,
       coachRewardEnhanceRate, entireCoachRewardEnhanceRate, trainingPointEnhanceRate,
       trainingPointLevelCostDiscountRate, handResetCostDiscountRate, coachStatusEnhanceRateMap,
       entireCoachStatusEnhanceRateMap, additionConditionEffectGradeUpMapOnType, addConcentrationExp,
       addConcentrationExpRate, addConcentrationTotalExpRate)
MASTER_TABLE(DeckEnhanceTrainingStatus)

struct DeckExtraMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t useType = 0;
    int64_t partyNumberMin = 0;
    int64_t partyNumberMax = 0;
    int64_t mDeckFormatIdInGroup = 0;
    int64_t ruleType = 0;
    bool isRequired = false;
    // Already a typed list of periods, so despite the name no JSON has to be parsed by its users.
    List<NativeApiPeriodTime> lockTimeJson;
    List<int64_t> mDeckExtraIdListLinked;
    bool deleteFlg = false;
};
RECORD(DeckExtraMasterValueObject, id, name, useType, partyNumberMin, partyNumberMax, mDeckFormatIdInGroup, ruleType,
       isRequired, lockTimeJson, mDeckExtraIdListLinked, deleteFlg)
MASTER_TABLE(DeckExtra)

struct DeckExtraTirednessMasterValueObject {
    int64_t id = 0;
    int64_t useType = 0;
    // The row holds only limits and recovery settings. A deck's current tiredness isn't part of
    // it.
    int64_t valueMax = 0;
    int64_t valueMaxToAction = 0;
    int64_t cureType = 0;
    // In minutes, so convert it before combining it with times in other units.
    int64_t cureUnitMinutes = 0;
    int64_t cureValue = 0;
    bool deleteFlg = false;
};
RECORD(DeckExtraTirednessMasterValueObject, id, useType, valueMax, valueMaxToAction, cureType, cureUnitMinutes,
       cureValue, deleteFlg)
MASTER_TABLE(DeckExtraTiredness)

struct DeckSkinMasterValueObject {
    int64_t id = 0;
    std::string name;
    // FindDefaultIds accepts only kits of type 1, while FindDefault ignores this field.
    int64_t type = 0;
    // FindDefaultIds uses the category minus 1 as a position, so a new category needs a longer
    // list there.
    int64_t category = 0;
    // The order matters, because LooksLike compares equal positions and FindOtherPatterns
    // considers only the first two. In each setting the second number is the one compared. A
    // setting with fewer numbers matches nothing.
    List<WrapperIntList> settingJson;
    int64_t imageId = 0;
    int64_t thumbnailImageId = 0;
    bool isPrimary = false;
    // More than one kit of a category may have this flag. FindDefault then returns the first of
    // them, but FindDefaultIds returns the last one of type 1.
    bool isDefault = false;
    // The searches of this table don't sort by it, so a caller that shows kits in this order must
    // sort them.
    int64_t displayPriority = 0;
    std::string description;
    bool deleteFlg = false;

    // Whether two kits could be confused in a match, because they share a color or pattern. Only the first `settings`
    // settings count.
    bool LooksLike(const DeckSkinMasterValueObject& other,
                   int32_t settings = std::numeric_limits<int32_t>::max()) const;
};
RECORD(DeckSkinMasterValueObject, id, name, type, category, settingJson, imageId, thumbnailImageId, isPrimary,
       isDefault, displayPriority, description, deleteFlg)
MASTER_TABLE_WITH(DeckSkin) {
    // The first default kit for field players (1) or keepers (2).
    Ref<const DeckSkinMasterObject> FindDefault(int64_t category) const;
    // The ids of the usual kits, for field players and for the keeper.
    List<int64_t> FindDefaultIds() const;
    // Other kits of the same category that can't be confused with this one.
    List<Ref<const DeckSkinMasterObject>> FindOtherPatterns(const DeckSkinMasterValueObject& kit, int64_t category)
        const;
};

}  // namespace engine_core::master_data
