/*
 * Describes the rows for training boards, for the items on them, and for sugoroku and its dice. A
 * TrainingBoardItemChara row leads to an item, and the item leads by `mTrainingBoardEventStatusId`
 * to a status, as the contents of board events do. The rows are plain data: limits, orders and
 * rates take effect only in the code that uses them.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct TrainingBoardMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t conditionTier = 0;
    int64_t battleCount = 0;
    // Events and forks each have a minimum and a maximum, whereas `battleCount` is a single
    // number. Equal limits leave no choice: 3 and 3 can only mean 3.
    int64_t eventCountMin = 0;
    int64_t eventCountMax = 0;
    int64_t forkCountMin = 0;
    int64_t forkCountMax = 0;
    int64_t priority = 0;
    // Text, like the field of this name in TrainingBoardEvent, while `priority` is a number.
    std::string lotteryOrder;
    std::string categoryRateCorrectionJson;
    bool deleteFlg = false;
};
RECORD(TrainingBoardMasterValueObject, id, mTrainingScenarioId, conditionTier, battleCount, eventCountMin,
       eventCountMax, forkCountMin, forkCountMax, priority, lotteryOrder, categoryRateCorrectionJson, deleteFlg)
MASTER_TABLE(TrainingBoard)

struct TrainingBoardItemMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    int64_t mRarityId = 0;
    // By its name an id of TrainingBoardEventStatus. Looking it up also needs the header of that
    // table.
    int64_t mTrainingBoardEventStatusId = 0;
    // An int64_t and not a bool, so testing it for nonzero and comparing it with 1 differ if the
    // data holds a 2.
    int64_t isDuplicate = 0;
    int64_t imageId = 0;
    int64_t effectNumber = 0;
    std::string description;
    bool deleteFlg = false;
};
RECORD(TrainingBoardItemMasterValueObject, id, name, type, mRarityId, mTrainingBoardEventStatusId, isDuplicate, imageId,
       effectNumber, description, deleteFlg)
MASTER_TABLE(TrainingBoardItem)

struct TrainingBoardItemCharaMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t level = 0;
    int64_t groupNumber = 0;
    int64_t mTrainingBoardItemId = 0;
    bool deleteFlg = false;
};
RECORD(TrainingBoardItemCharaMasterValueObject, id, mCharaId, level, groupNumber, mTrainingBoardItemId, deleteFlg)
MASTER_TABLE(TrainingBoardItemChara)

struct TrainingSugorokuMasterValueObject {
    int64_t id = 0;
    int64_t diceMaxCount = 0;
    int64_t imageId = 0;
    int64_t mapImageId = 0;
    int64_t bannerImageId = 0;
    int64_t bannerBigImageId = 0;
    int64_t additionEffectInvokeTurnJson = 0;
    int64_t additionEffectTypeList = 0;
    int64_t lastTrainingComboBonusRate = 0;
    int64_t lastTrainingComboBonusRateType = 0;
    bool deleteFlg = false;
};
RECORD(TrainingSugorokuMasterValueObject, id, diceMaxCount, imageId, mapImageId, bannerImageId, bannerBigImageId,
       additionEffectInvokeTurnJson, additionEffectTypeList, lastTrainingComboBonusRate, lastTrainingComboBonusRateType,
       deleteFlg)
MASTER_TABLE(TrainingSugoroku)

struct TrainingSugorokuDiceMasterValueObject {
    int64_t id = 0;
    // By its name the id of a group of dice. To collect a group, search the rows by this field, as
    // FindRow takes the `id` of a single die.
    int64_t mTrainingSugorokuDiceGroupId = 0;
    int64_t type = 0;
    int64_t value = 0;
    int64_t isDisposable = 0;
    std::string description;
    bool deleteFlg = false;
};
RECORD(TrainingSugorokuDiceMasterValueObject, id, mTrainingSugorokuDiceGroupId, type, value, isDisposable, description,
       deleteFlg)
MASTER_TABLE(TrainingSugorokuDice)

}  // namespace engine_core::master_data
