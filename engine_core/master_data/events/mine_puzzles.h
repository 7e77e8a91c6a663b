/*
 * Describes a mine puzzle as rows that refer to one another by id. A timetable row gives the start
 * and end dates and names a rule and a reward group. The rule gives the width and height and names
 * groups of blocks, actions and depths, whose rows carry the same group id. Following a puzzle
 * therefore starts at the timetable, goes to the rule and fans out to the rows of those groups.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct MinePuzzleActionMasterValueObject {
    int64_t id = 0;
    int64_t mMinePuzzleActionGroupId = 0;
    int64_t actionType = 0;
    int64_t effectType = 0;
    int64_t directionType = 0;
    // A bool, not a numeric code like the type fields above, so it can tell only two block states
    // apart.
    bool targetBlockStatus = false;
    // Kept as text, so the range has to be interpreted before use, while damage beside it is
    // already a number.
    std::string effectRange;
    int64_t damage = 0;
    bool deleteFlg = false;
};
RECORD(MinePuzzleActionMasterValueObject, id, mMinePuzzleActionGroupId, actionType, effectType, directionType,
       targetBlockStatus, effectRange, damage, deleteFlg)
MASTER_TABLE(MinePuzzleAction)

struct MinePuzzleActionCostMasterValueObject {
    int64_t id = 0;
    // Costs match actions by actionType, not by an action's id, so one cost row can cover several
    // actions of the same type.
    int64_t actionType = 0;
    int64_t costType = 0;
    int64_t costMasterId = 0;
    int64_t costValue = 0;
    bool deleteFlg = false;
};
RECORD(MinePuzzleActionCostMasterValueObject, id, actionType, costType, costMasterId, costValue, deleteFlg)
MASTER_TABLE(MinePuzzleActionCost)

struct MinePuzzleBlockMasterValueObject {
    int64_t id = 0;
    int64_t mMinePuzzleBlockGroupId = 0;
    int64_t blockCategory = 0;
    std::string blockType;
    // Text like blockType, so the two can be compared directly; blockCategory and blockTypeGroup
    // are separate numeric codes.
    std::string blockTypeAfter;
    int64_t blockTypeGroup = 0;
    int64_t hp = 0;
    int64_t attendImageNumber = 0;
    int64_t actionType = 0;
    bool deleteFlg = false;
};
RECORD(MinePuzzleBlockMasterValueObject, id, mMinePuzzleBlockGroupId, blockCategory, blockType, blockTypeAfter,
       blockTypeGroup, hp, attendImageNumber, actionType, deleteFlg)
MASTER_TABLE(MinePuzzleBlock)

struct MinePuzzleDepthMasterValueObject {
    int64_t id = 0;
    int64_t mMinePuzzleDepthGroupId = 0;
    int64_t depthLevel = 0;
    int64_t depthMin = 0;
    int64_t depthMax = 0;
    int64_t prizeBoostRate = 0;
    bool deleteFlg = false;
};
RECORD(MinePuzzleDepthMasterValueObject, id, mMinePuzzleDepthGroupId, depthLevel, depthMin, depthMax, prizeBoostRate,
       deleteFlg)
MASTER_TABLE(MinePuzzleDepth)

struct MinePuzzleRewardGroupMasterValueObject {
    int64_t id = 0;
    // Both boost target lists are plain strings, not List values, so they need parsing before a
    // prize can be tested against them.
    std::string boostTargetPrizeTypeList;
    std::string boostTargetPrizeIdList;
    bool deleteFlg = false;
};
RECORD(MinePuzzleRewardGroupMasterValueObject, id, boostTargetPrizeTypeList, boostTargetPrizeIdList, deleteFlg)
MASTER_TABLE(MinePuzzleRewardGroup)

struct MinePuzzleRuleMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    // A group id, not a row id: one value selects every block row with the same
    // mMinePuzzleBlockGroupId.
    int64_t mMinePuzzleBlockGroupId = 0;
    int64_t mMinePuzzleActionGroupId = 0;
    int64_t mMinePuzzleMapLotteryGroupId = 0;
    int64_t mMinePuzzleDepthGroupId = 0;
    int64_t width = 0;
    int64_t height = 0;
    bool deleteFlg = false;
};
RECORD(MinePuzzleRuleMasterValueObject, id, adminName, mMinePuzzleBlockGroupId, mMinePuzzleActionGroupId,
       mMinePuzzleMapLotteryGroupId, mMinePuzzleDepthGroupId, width, height, deleteFlg)
MASTER_TABLE(MinePuzzleRule)

struct MinePuzzleTimetableMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    int64_t clientHandlingType = 0;
    int64_t mMinePuzzleRuleId = 0;
    int64_t mMinePuzzleActionCostGroupId = 0;
    int64_t mMinePuzzleRewardGroupId = 0;
    // The dates have no initializer here, so their starting values come from ServerDate's own
    // default constructor.
    ServerDate startAt;
    ServerDate endAt;
    bool deleteFlg = false;
};
RECORD(MinePuzzleTimetableMasterValueObject, id, adminName, clientHandlingType, mMinePuzzleRuleId,
       mMinePuzzleActionCostGroupId, mMinePuzzleRewardGroupId, startAt, endAt, deleteFlg)
MASTER_TABLE(MinePuzzleTimetable)

}  // namespace engine_core::master_data
