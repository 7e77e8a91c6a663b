/*
 * Describes the rows for the prizes of a hunt, the rules for decks, and the costs of continuing.
 * The team's struct is only declared here, which is enough for the reference that FindObtainable
 * takes and keeps the header of the teams out.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct HuntContinueMasterValueObject {
    int64_t id = 0;
    int64_t targetType = 0;
    int64_t targetId = 0;
    bool canCostReplace = false;
    bool canMaxCountReplace = false;
    // The costs are spread over three lists for type, id and amount. Nothing here keeps them
    // equally long.
    List<int64_t> costTypeList;
    List<int64_t> masterIdCostList;
    List<int64_t> valueCostList;
    int64_t maxCount = 0;
    bool deleteFlg = false;
};
RECORD(HuntContinueMasterValueObject, id, targetType, targetId, canCostReplace, canMaxCountReplace, costTypeList,
       masterIdCostList, valueCostList, maxCount, deleteFlg)
MASTER_TABLE(HuntContinue)

struct HuntDeckRegulationMasterValueObject {
    int64_t id = 0;
    // The spelling of this name is part of the row and is repeated in RECORD, so a change has to
    // cover both.
    int64_t condtionCompleteBonusType = 0;
    int64_t condtionCompleteBonusValue = 0;
    bool deleteFlg = false;
};
RECORD(HuntDeckRegulationMasterValueObject, id, condtionCompleteBonusType, condtionCompleteBonusValue, deleteFlg)
MASTER_TABLE(HuntDeckRegulation)

struct HuntDeckRegulationConditionMasterValueObject {
    int64_t id = 0;
    int64_t mHuntDeckRegulationId = 0;
    int64_t conditionLogicType = 0;
    // The operator is text and not an enum, so the compiler can't tell whether a value is known.
    std::string operatorType;
    int64_t compareValue = 0;
    int64_t value = 0;
    bool deleteFlg = false;
};
RECORD(HuntDeckRegulationConditionMasterValueObject, id, mHuntDeckRegulationId, conditionLogicType, operatorType,
       compareValue, value, deleteFlg)
MASTER_TABLE(HuntDeckRegulationCondition)

struct HuntEnemyMasterValueObject;

struct HuntEnemyPrizeMasterValueObject {
    // The numeric order matters, since FindObtainable compares with >=. A new type 5 would count
    // as a first-time prize, and a new type 13 would be included in both cases.
    enum Type { Choice = 1, FirstTime = 2, General = 11, HiddenGeneral = 12 };

    int64_t id = 0;
    int64_t mHuntId = 0;
    int64_t type = 0;
    int64_t difficulty = 0;
    int64_t rarity = 0;
    int64_t choiceNumber = 0;
    // 0 means that the prize isn't tied to one team.
    int64_t mHuntEnemyId = 0;
    // FindObtainable only takes rows with 1, a victory, so rows with the default of 0 are left
    // out.
    int64_t battleResult = 0;
    // A greater number is shown earlier, and a negative one comes after the default of 0.
    int64_t displayPriority = 0;
    List<PrizeJsonWrap> prizeJson;
    int64_t ranking = 0;
    bool deleteFlg = false;
};
RECORD(HuntEnemyPrizeMasterValueObject, id, mHuntId, type, difficulty, rarity, choiceNumber, mHuntEnemyId, battleResult,
       displayPriority, prizeJson, ranking, deleteFlg)
MASTER_TABLE_WITH(HuntEnemyPrize) {
    // The possible rewards of a victory over this team, the most important first. Those for the first time are only
    // included with `withFirstTime`.
    List<Ref<const HuntEnemyPrizeMasterObject>> FindObtainable(const HuntEnemyMasterValueObject& enemy,
                                                               bool withFirstTime) const;
};

}  // namespace engine_core::master_data
