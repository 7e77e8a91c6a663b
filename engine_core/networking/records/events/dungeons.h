/*
 * Groups the data of a dungeon: a pending run, a stage with its enemy, the rewards at the finish
 * and a user's progress. The structs have no methods and do not contain one another; four of them
 * carry an mDungeonId that says which dungeon they concern. DungeonFinishReward has none, so the
 * code that holds it has to know the dungeon from elsewhere.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/abilities.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct DungeonPending {
    int64_t id = 0;
    int64_t mDungeonId = 0;
    int64_t depth = 0;
    int64_t playerLife = 0;
    List<int64_t> additionalPrizeList;
    // The default 0 is also the first index of a list, so it does not show whether
    // additionalPrizeList has entries; check the list before indexing with it.
    int64_t currentAdditionalPrizeTakeIndex = 0;
    ServerDate startAt;
};
RECORD(DungeonPending, id, mDungeonId, depth, playerLife, additionalPrizeList, currentAdditionalPrizeTakeIndex, startAt)

struct DungeonRestartPending {
    int64_t id = 0;
    int64_t mDungeonId = 0;
};
RECORD(DungeonRestartPending, id, mDungeonId)

struct DungeonStageData {
    int64_t id = 0;
    int64_t mDungeonId = 0;
    std::string enemyName;
    int64_t enemyMIconId = 0;
    List<BattleV2Chara> charaList;
    List<int64_t> summonIndexList;
    List<WrapperIntList> summonPositionList;
    List<WrapperIntList> summonLevelsList;
    int64_t enemyLife = 0;
    int64_t backgroundNumber = 0;
    int64_t musicNumber = 0;
    int64_t stageType = 0;
    List<BattleV2Ability> abilityList;
    int64_t seedNumber = 0;
};
RECORD(DungeonStageData, id, mDungeonId, enemyName, enemyMIconId, charaList, summonIndexList, summonPositionList,
       summonLevelsList, enemyLife, backgroundNumber, musicNumber, stageType, abilityList, seedNumber)

struct DungeonFinishReward {
    List<int64_t> prizeNumberListFirstClear;
    List<int64_t> slotConditionIdList;
    // The RECORD line uses this exact spelling, so a rename has to change both.
    List<int64_t> prizeNumberListSlotConditon;
    List<int64_t> prizeNumberListStack;
    List<int64_t> prizeNumberListAdditional;
};
RECORD(DungeonFinishReward, prizeNumberListFirstClear, slotConditionIdList, prizeNumberListSlotConditon,
       prizeNumberListStack, prizeNumberListAdditional)

struct DungeonUserData {
    int64_t uMasterId = 0;
    int64_t mDungeonId = 0;
    int64_t depthMax = 0;
    bool isFinished = false;
};
RECORD(DungeonUserData, uMasterId, mDungeonId, depthMax, isFinished)

}  // namespace engine_core::networking
