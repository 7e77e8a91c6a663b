/*
 * Describes the rows that make up a dungeon: the dungeon itself, its stages, its prizes, and the
 * prize slots with their conditions. The dependent rows carry `mDungeonId` instead of being held
 * by the dungeon, so they have to be gathered by that number. The structs only store values; they
 * neither draw prizes nor check conditions.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct DungeonMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    // A ServerDate can be without a date, so code that needs one has to test `Date()` or give a
    // fallback with `Or()`.
    ServerDate startAt;
    ServerDate endAt;
    int64_t useMStaminaId = 0;
    int64_t useStaminaValue = 0;
    List<int64_t> tagListNeeds;
    int64_t depthMax = 0;
    int64_t playerLife = 0;
    int64_t clientHandlingType = 0;
    int64_t difficultyLevel = 0;
    int64_t ingameItemLotteryMaxLimit = 0;
    // The elements are integer lists themselves, so one entry can hold several numbers.
    // `prizeNumberWeightList` of a slot has the same shape.
    List<WrapperIntList> additionalPrizeLimitWeightList;
    bool deleteFlg = false;
};
RECORD(DungeonMasterValueObject, id, adminName, name, startAt, endAt, useMStaminaId, useStaminaValue, tagListNeeds,
       depthMax, playerLife, clientHandlingType, difficultyLevel, ingameItemLotteryMaxLimit,
       additionalPrizeLimitWeightList, deleteFlg)
MASTER_TABLE(Dungeon)

struct DungeonPrizeMasterValueObject {
    int64_t id = 0;
    int64_t mDungeonId = 0;
    int64_t prizeType = 0;
    int64_t prizeNumber = 0;
    int64_t rate = 0;
    // One row can hold several prizes, or none if the list is empty.
    List<PrizeJsonWrap> prizeJson;
    bool deleteFlg = false;
};
RECORD(DungeonPrizeMasterValueObject, id, mDungeonId, prizeType, prizeNumber, rate, prizeJson, deleteFlg)
MASTER_TABLE(DungeonPrize)

struct DungeonPrizeSlotMasterValueObject {
    int64_t id = 0;
    int64_t mDungeonId = 0;
    int64_t slotNumber = 0;
    List<WrapperIntList> prizeNumberWeightList;
    bool deleteFlg = false;
};
RECORD(DungeonPrizeSlotMasterValueObject, id, mDungeonId, slotNumber, prizeNumberWeightList, deleteFlg)
MASTER_TABLE(DungeonPrizeSlot)

struct DungeonPrizeSlotConditionMasterValueObject {
    int64_t id = 0;
    int64_t mDungeonId = 0;
    int64_t timingType = 0;
    int64_t conditionType = 0;
    int64_t conditionValue = 0;
    // This is a number like the one in DungeonPrizeSlot, not the `id` of such a row. It has to be
    // read together with `mDungeonId`.
    int64_t slotNumber = 0;
    bool deleteFlg = false;
};
RECORD(DungeonPrizeSlotConditionMasterValueObject, id, mDungeonId, timingType, conditionType, conditionValue,
       slotNumber, deleteFlg)
MASTER_TABLE(DungeonPrizeSlotCondition)

struct DungeonStageMasterValueObject {
    int64_t id = 0;
    int64_t mDungeonId = 0;
    std::string enemyName;
    int64_t enemyMIconId = 0;
    int64_t depth = 0;
    int64_t weight = 0;
    int64_t stageNumber = 0;
    int64_t backgroundNumber = 0;
    int64_t musicNumber = 0;
    int64_t stageType = 0;
    int64_t difficulty = 0;
    // The ids and the levels are separate lists, and nothing here keeps them equally long. Compare
    // their sizes before reading both with one index.
    List<int64_t> mCharaNpcIdList;
    List<int64_t> mCharaNpcLevelList;
    List<int64_t> summonIndexList;
    // Unlike `summonIndexList`, which holds single numbers, the positions and levels hold a whole
    // list for each entry.
    List<WrapperIntList> summonPositionList;
    List<WrapperIntList> summonLevelsList;
    int64_t enemyLife = 0;
    int64_t choiceRewardType = 0;
    int64_t choiceRewardValue = 0;
    List<int64_t> clearPrizeSlotList;
    bool deleteFlg = false;
};
RECORD(DungeonStageMasterValueObject, id, mDungeonId, enemyName, enemyMIconId, depth, weight, stageNumber,
       backgroundNumber, musicNumber, stageType, difficulty, mCharaNpcIdList, mCharaNpcLevelList, summonIndexList,
       summonPositionList, summonLevelsList, enemyLife, choiceRewardType, choiceRewardValue, clearPrizeSlotList,
       deleteFlg)
MASTER_TABLE(DungeonStage)

}  // namespace engine_core::master_data
