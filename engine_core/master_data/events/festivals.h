/*
 * Describes the rows of the festivals, their points, prizes and featured characters, and the
 * timetables that say when they run. A festival has no dates of its own: FindOpenOnes takes the
 * period from the timetable and the kind from the festival that `mFestivalId` names. Prize
 * settings and prize contents meet through a shared group number.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct FestivalMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    int64_t mPointId = 0;
    // FindOpenOnes only accepts festivals with 1 here. With the default of 0 a festival is never
    // among its results, whatever its timetable says.
    int64_t type = 0;
    int64_t gameType = 0;
    int64_t mGachaSettingId = 0;
    int64_t bonusInvokeRate = 0;
    int64_t bonusRate = 0;
    int64_t bonusExpireTime = 0;
    // In spite of its name this is a single text and not a List, as is `helpDescriptionList`. It
    // has to be parsed before its entries can be counted.
    std::string helpImageIdList;
    std::string helpDescriptionList;
    bool deleteFlg = false;
};
RECORD(FestivalMasterValueObject, id, adminName, name, mPointId, type, gameType, mGachaSettingId, bonusInvokeRate,
       bonusRate, bonusExpireTime, helpImageIdList, helpDescriptionList, deleteFlg)
MASTER_TABLE(Festival)

struct FestivalItemMasterValueObject {
    int64_t id = 0;
    int64_t mFestivalTimetableId = 0;
    int64_t mPointId = 0;
    int64_t amount = 0;
    bool deleteFlg = false;
};
RECORD(FestivalItemMasterValueObject, id, mFestivalTimetableId, mPointId, amount, deleteFlg)
MASTER_TABLE(FestivalItem)

struct FestivalPointMasterValueObject {
    int64_t id = 0;
    int64_t mFestivalId = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t type = 0;
    int64_t thresholdMin = 0;
    int64_t value = 0;
    bool deleteFlg = false;
};
RECORD(FestivalPointMasterValueObject, id, mFestivalId, mTrainingScenarioId, type, thresholdMin, value, deleteFlg)
MASTER_TABLE(FestivalPoint)

struct FestivalPrizeContentMasterValueObject {
    int64_t id = 0;
    // A group number and not the `id` of a row, so several contents can share it.
    // FestivalPrizeSetting has a member of the same name.
    int64_t mFestivalPrizeContentGroup = 0;
    int64_t rate = 0;
    int64_t samePrizeContentId = 0;
    int64_t maxObtainCount = 0;
    int64_t festivalPoint = 0;
    // Unparsed text here, unlike the `prizeJson` lists of the dungeon and hunt prizes.
    std::string prizeJson;
    bool isFeatured = false;
    bool isRemovedOnObtain = false;
    bool deleteFlg = false;
};
RECORD(FestivalPrizeContentMasterValueObject, id, mFestivalPrizeContentGroup, rate, samePrizeContentId, maxObtainCount,
       festivalPoint, prizeJson, isFeatured, isRemovedOnObtain, deleteFlg)
MASTER_TABLE(FestivalPrizeContent)

struct FestivalPrizeSettingMasterValueObject {
    int64_t id = 0;
    int64_t mFestivalId = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t battleCount = 0;
    // Nothing here ensures that the minimum isn't above the maximum, so code that draws a number
    // between them has to check this first.
    int64_t countMin = 0;
    int64_t countMax = 0;
    std::string lotteryOrder;
    int64_t mFestivalPrizeContentGroup = 0;
    bool deleteFlg = false;
};
RECORD(FestivalPrizeSettingMasterValueObject, id, mFestivalId, mTrainingScenarioId, battleCount, countMin, countMax,
       lotteryOrder, mFestivalPrizeContentGroup, deleteFlg)
MASTER_TABLE(FestivalPrizeSetting)

struct FestivalSpecificCharaMasterValueObject {
    int64_t id = 0;
    int64_t mFestivalId = 0;
    int64_t mTrainingScenarioId = 0;
    // This period belongs to the character's row and is separate from that of the timetable.
    ServerDate startAt;
    ServerDate endAt;
    int64_t mCharaId = 0;
    int64_t rate = 0;
    bool deleteFlg = false;
};
RECORD(FestivalSpecificCharaMasterValueObject, id, mFestivalId, mTrainingScenarioId, startAt, endAt, mCharaId, rate,
       deleteFlg)
MASTER_TABLE(FestivalSpecificChara)

struct FestivalTimetableMasterValueObject {
    int64_t id = 0;
    // Must name an existing festival, or FindOpenOnes skips the row.
    int64_t mFestivalId = 0;
    std::string adminName;
    std::string name;
    int64_t mHuntTimetableId = 0;
    List<int64_t> mDailyMissionCategoryIdList;
    ServerDate startAt;
    // FindOpenOnes ends the period here and not at `endAt`. With a start on May 1, a deadline on
    // May 10 and an end on May 15, the festival is no longer returned on May 12.
    ServerDate deadlineAt;
    ServerDate endAt;
    int64_t displayColorDays = 0;
    int64_t displayRewardColorDays = 0;
    bool deleteFlg = false;
};
RECORD(FestivalTimetableMasterValueObject, id, mFestivalId, adminName, name, mHuntTimetableId,
       mDailyMissionCategoryIdList, startAt, deadlineAt, endAt, displayColorDays, displayRewardColorDays, deleteFlg)
MASTER_TABLE_WITH(FestivalTimetable) {
    // The festivals of the usual kind that are open.
    List<Ref<const FestivalTimetableMasterObject>> FindOpenOnes(DateTime now) const;
};

}  // namespace engine_core::master_data
