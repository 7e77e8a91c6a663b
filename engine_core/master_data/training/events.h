/*
 * Describes the rows for training events and what surrounds them: counters, previews, rewards,
 * intentional events and roulette displays. An event row is the centre: previews and intentional
 * events point to it by mTrainingEventId, while the event itself points on to its counters and its
 * group of outer conditions. Rewards are rows of their own, which an intentional event names by
 * id. The structs hold the data as it is and leave it to the reader to follow the ids, parse the
 * text and apply the dates.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct TrainingEventMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t eventType = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t trainingMCharaId = 0;
    int64_t supportMCharaId = 0;
    int64_t mTrainingUnitId = 0;
    int64_t mCharaVariableConditionId = 0;
    int64_t eventGroup = 0;
    bool isUsedAsGoal = false;
    // A string, while mCharaVariableConditionId above is a number. The two can't be compared
    // without converting one of them.
    std::string goalMCharaVariableConditionId;
    std::string goalDescription;
    std::string scenarioNumber;
    int64_t mTrainingBattleId = 0;
    // Already a list of lists of numbers in spite of the name, so it needs no parsing as JSON.
    List<WrapperIntList> choicePrizeJson;
    bool isAddedTurnInvoke = false;
    int64_t minLevel = 0;
    int64_t enhanceGroup = 0;
    std::string enhanceDescription;
    // The event's dates are only stored here. Finding a row says nothing of whether the event is
    // open at present; the caller has to compare both dates itself.
    ServerDate startAt;
    ServerDate endAt;
    int64_t scenarioTalkMCharaId = 0;
    // An event can name several counters, and two events can name the same one. Changing a counter
    // row may thus affect more than one event.
    List<int64_t> mTrainingEventCounterIdList;
    // The id of a group and not of a row: TrainingOuterCondition can have several rows with this
    // value.
    int64_t mTrainingOuterConditionGroupId = 0;
    bool deleteFlg = false;
};
RECORD(TrainingEventMasterValueObject, id, name, eventType, mTrainingScenarioId, trainingMCharaId, supportMCharaId,
       mTrainingUnitId, mCharaVariableConditionId, eventGroup, isUsedAsGoal, goalMCharaVariableConditionId,
       goalDescription, scenarioNumber, mTrainingBattleId, choicePrizeJson, isAddedTurnInvoke, minLevel, enhanceGroup,
       enhanceDescription, startAt, endAt, scenarioTalkMCharaId, mTrainingEventCounterIdList,
       mTrainingOuterConditionGroupId, deleteFlg)
MASTER_TABLE(TrainingEvent)

struct TrainingEventCounterMasterValueObject {
    int64_t id = 0;
    List<WrapperIntList> countJson;
    bool deleteFlg = false;
};
RECORD(TrainingEventCounterMasterValueObject, id, countJson, deleteFlg)
MASTER_TABLE(TrainingEventCounter)

struct TrainingEventPreviewMasterValueObject {
    int64_t id = 0;
    int64_t clientHandlingType = 0;
    int64_t mCharaId = 0;
    int64_t mTrainingEventId = 0;
    int64_t visualNumber = 0;
    bool deleteFlg = false;

    // True for 1 alone, so a row left at the default 0 is not a training memory, and neither is
    // one with a type added later.
    bool IsTrainingMemory() const { return clientHandlingType == 1; }
};
RECORD(TrainingEventPreviewMasterValueObject, id, clientHandlingType, mCharaId, mTrainingEventId, visualNumber,
       deleteFlg)
MASTER_TABLE_WITH(TrainingEventPreview) {
    // The first row for this event; null if there is none.
    Ref<const TrainingEventPreviewMasterObject> FindByEventMId(int64_t trainingEventMId) const;
};

// What an event gives. The status values are numbers that can be used at once, but the abilities,
// characters and concentration values are text that has to be parsed first.
struct TrainingEventRewardMasterValueObject {
    int64_t id = 0;
    std::string name;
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
    // The change of condition is a range, as are the added turns and the fixed dice counts below.
    // Equal ends, such as 5 and 5, leave a single value.
    int64_t conditionMin = 0;
    int64_t conditionMax = 0;
    int64_t maxConditionChange = 0;
    std::string getAbilityJson;
    std::string addMCharaIdList;
    std::string eventRateCorrectionJson;
    std::string practiceExpJson;
    int64_t turnAddMin = 0;
    int64_t turnAddMax = 0;
    int64_t displayNumber = 0;
    bool isLimitCondition = false;
    int64_t mTrainingConcentrationLotteryGroup = 0;
    int64_t mTrainingCardInspireId = 0;
    int64_t conditionDistributeType = 0;
    // Named as a map but held as a list of lists of numbers, so finding an entry means going
    // through the list, and nothing here rules out two entries with the same key.
    List<WrapperIntList> conditionBoardEventStatusIdMap;
    std::string boardEventStatusJson;
    std::string addConcentrationExp;
    std::string addConcentrationExpRate;
    std::string addConcentrationTotalExpRate;
    int64_t diceFixCountMin = 0;
    int64_t diceFixCountMax = 0;
    List<int64_t> typeList;
    // Kept apart from typeList, so a type added there needs its value added here if the two are
    // read by index.
    List<int64_t> valueList;
    bool deleteFlg = false;
};
RECORD(TrainingEventRewardMasterValueObject, id, name, hp, mp, atk, def, spd, tec, param1, param2, param3, param4,
       param5, conditionMin, conditionMax, maxConditionChange, getAbilityJson, addMCharaIdList, eventRateCorrectionJson,
       practiceExpJson, turnAddMin, turnAddMax, displayNumber, isLimitCondition, mTrainingConcentrationLotteryGroup,
       mTrainingCardInspireId, conditionDistributeType, conditionBoardEventStatusIdMap, boardEventStatusJson,
       addConcentrationExp, addConcentrationExpRate, addConcentrationTotalExpRate, diceFixCountMin, diceFixCountMax,
       typeList, valueList, deleteFlg)
MASTER_TABLE(TrainingEventReward)

struct TrainingEventRewardTypeDetailMasterValueObject {
    int64_t id = 0;
    // The same number is found in TrainingEventRewardTypeGroup, which has the name and icon. One
    // group can have several types, with one row here for each.
    int64_t mTrainingEventRewardTypeGroup = 0;
    int64_t type = 0;
    bool deleteFlg = false;
};
RECORD(TrainingEventRewardTypeDetailMasterValueObject, id, mTrainingEventRewardTypeGroup, type, deleteFlg)
MASTER_TABLE(TrainingEventRewardTypeDetail)

struct TrainingEventRewardTypeGroupMasterValueObject {
    int64_t id = 0;
    // The number by which the detail rows refer to the group. It is separate from id, so using id
    // in its place could find the wrong details.
    int64_t mTrainingEventRewardTypeGroup = 0;
    std::string name;
    int64_t iconId = 0;
    int64_t priority = 0;
    bool isChangeVisible = false;
    bool deleteFlg = false;
};
RECORD(TrainingEventRewardTypeGroupMasterValueObject, id, mTrainingEventRewardTypeGroup, name, iconId, priority,
       isChangeVisible, deleteFlg)
MASTER_TABLE(TrainingEventRewardTypeGroup)

struct TrainingIntentionalEventMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t mTrainingEventId = 0;
    // Both ends default to 0, so a row without values has a range from 0 to 0 and not one without
    // limits.
    int64_t combatPowerMin = 0;
    int64_t combatPowerMax = 0;
    int64_t rate = 0;
    int64_t rarity = 0;
    // Points to a row of TrainingEventReward. It is a separate reference from mTrainingEventId, so
    // changing the event doesn't change the reward named here.
    int64_t expectedMTrainingEventRewardId = 0;
    bool deleteFlg = false;
};
RECORD(TrainingIntentionalEventMasterValueObject, id, mTrainingScenarioId, mTrainingEventId, combatPowerMin,
       combatPowerMax, rate, rarity, expectedMTrainingEventRewardId, deleteFlg)
MASTER_TABLE(TrainingIntentionalEvent)

struct TrainingRouletteDisplayMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mTrainingScenarioId = 0;
    int64_t type = 0;
    int64_t targetValue = 0;
    bool deleteFlg = false;
};
RECORD(TrainingRouletteDisplayMasterValueObject, id, name, mTrainingScenarioId, type, targetValue, deleteFlg)
MASTER_TABLE(TrainingRouletteDisplay)

}  // namespace engine_core::master_data
