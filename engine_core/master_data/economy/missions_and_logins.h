/*
 * Describes the rows for daily missions, level rewards and login stamps. A mission belongs to a
 * category, and the category holds the dates, so whether a mission still counts is asked of its
 * category. Two separate moments matter there: the end of the missions and the end of collecting
 * rewards. Both fall back to the earliest time if the date can't be had, which treats a broken row
 * as finished.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

// The mission itself has no dates; look up its category and use IsOver and LastReceipt from there.
struct DailyMissionMasterValueObject {
    int64_t id = 0;
    int64_t mDailyMissionCategoryId = 0;
    // The id of another row in this same table, so missions can form a chain. The link goes
    // backwards only: to find what follows a mission, search for rows that have its id here.
    int64_t previousMDailyMissionId = 0;
    int64_t groupNumber = 0;
    int64_t conditionType = 0;
    int64_t conditionValue = 0;
    int64_t conditionValueAddition = 0;
    int64_t joinType = 0;
    int64_t compareType = 0;
    int64_t number = 0;
    int64_t placeNumber = 0;
    int64_t sortNumber = 0;
    std::string description;
    std::string descriptionEx;
    // Separate from conditionValue, so don't take one for the other when working out progress.
    int64_t requireCount = 0;
    int64_t previewTypeFinishAfter = 0;
    // Already a list of wrapped prizes, so a mission can give more than one.
    List<PrizeJsonWrap> prizeJson;
    std::string linkEx;
    int64_t clientHandlingType = 0;
    bool deleteFlg = false;
};
RECORD(DailyMissionMasterValueObject, id, mDailyMissionCategoryId, previousMDailyMissionId, groupNumber, conditionType,
       conditionValue, conditionValueAddition, joinType, compareType, number, placeNumber, sortNumber, description,
       descriptionEx, requireCount, previewTypeFinishAfter, prizeJson, linkEx, clientHandlingType, deleteFlg)
MASTER_TABLE(DailyMission)

struct DailyMissionCategoryMasterValueObject {
    // Whether the missions are over, so that deeds no longer count. Rewards can still be collected for some time.
    bool IsOver(DateTime now) const { return endAt.Or(DateTime::Min()) <= now; }
    // The last moment at which rewards can be collected.
    DateTime LastReceipt() const { return receiveEndAt.Or(DateTime::Min()); }

    int64_t id = 0;
    std::string name;
    int64_t tabType = 0;
    int64_t categoryGroupId = 0;
    int64_t displayJoinType = 0;
    int64_t progress = 0;
    int64_t contributionCoefficient = 0;
    std::string typeName;
    int64_t challengeConditionType = 0;
    int64_t challengeConditionValue = 0;
    // Raw text that has to be parsed before use.
    std::string conditionJson;
    // IsOver doesn't look at the start, so a category that hasn't begun also counts as not over.
    // Whether it has begun needs a check of its own.
    ServerDate startAt;
    // The end itself is already outside: with an end at 12:00:00 the missions still count at
    // 11:59:59 and are over at 12:00:00. Without a readable date IsOver is true at once.
    ServerDate endAt;
    // Independent of endAt, and nothing here ensures that it is later. Without a readable date
    // LastReceipt gives the earliest time, so a comparison with the present finds the deadline
    // long past; a missing date doesn't mean unlimited time.
    ServerDate receiveEndAt;
    int64_t stepDay = 0;
    int64_t sortNumber = 0;
    // A second order beside sortNumber, so changing one leaves the other as it is.
    int64_t trainingSortNumber = 0;
    std::string symbolName;
    std::string endDescription;
    std::string receiveEndDescription;
    int64_t displayType = 0;
    List<int64_t> tagListForReceive;
    bool deleteFlg = false;
};
RECORD(DailyMissionCategoryMasterValueObject, id, name, tabType, categoryGroupId, displayJoinType, progress,
       contributionCoefficient, typeName, challengeConditionType, challengeConditionValue, conditionJson, startAt,
       endAt, receiveEndAt, stepDay, sortNumber, trainingSortNumber, symbolName, endDescription, receiveEndDescription,
       displayType, tagListForReceive, deleteFlg)
MASTER_TABLE(DailyMissionCategory)

struct LevelRewardPrizeMasterValueObject {
    int64_t id = 0;
    int64_t mLevelRewardId = 0;
    // Rows with the same mLevelRewardId are told apart by level; each holds the prizes for one
    // level.
    int64_t level = 0;
    List<PrizeJsonWrap> prizeJson;
    bool deleteFlg = false;
};
RECORD(LevelRewardPrizeMasterValueObject, id, mLevelRewardId, level, prizeJson, deleteFlg)
MASTER_TABLE(LevelRewardPrize)

struct LoginStampMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t prizeCount = 0;
    int64_t effectDate = 0;
    int64_t displayPriority = 0;
    int64_t displayType = 0;
    // One string and not a List, in spite of its name.
    std::string voiceList;
    // The dates of the stamp are kept here; the prize rows have none.
    ServerDate startAt;
    ServerDate endAt;
    int64_t bgImageId = 0;
    int64_t textImageId = 0;
    int64_t imageId = 0;
    std::string conditionJson;
    bool deleteFlg = false;
};
RECORD(LoginStampMasterValueObject, id, name, prizeCount, effectDate, displayPriority, displayType, voiceList, startAt,
       endAt, bgImageId, textImageId, imageId, conditionJson, deleteFlg)
MASTER_TABLE(LoginStamp)

struct LoginStampPrizeMasterValueObject {
    int64_t id = 0;
    // Prize rows have no field with the id of a LoginStamp, so they can't be joined to one the way
    // missions are joined to their category.
    int64_t prizeType = 0;
    int64_t prizeNumber = 0;
    List<PrizeJsonWrap> prizeJson;
    std::string dialog;
    bool deleteFlg = false;
};
RECORD(LoginStampPrizeMasterValueObject, id, prizeType, prizeNumber, prizeJson, dialog, deleteFlg)
MASTER_TABLE(LoginStampPrize)

}  // namespace engine_core::master_data
