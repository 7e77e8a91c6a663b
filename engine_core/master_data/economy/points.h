/*
 * Describes the rows of the tables about points and of those that refer to them. Each struct holds
 * the plain values of one row, RECORD lists its members in the order of declaration, and
 * MASTER_TABLE declares the table that points.cpp defines. Rows refer to each other by number and
 * not by pointer, so a reader has to look up the other row.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

// The numbers start at 0 and the flag at false, so a default-constructed row has no undefined
// values, but it also looks like one that isn't deleted.
struct CostPointEscalationMasterValueObject {
    int64_t id = 0;
    int64_t mCostPointEscalationGroupId = 0;
    int64_t timesMax = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    bool deleteFlg = false;
};
RECORD(CostPointEscalationMasterValueObject, id, mCostPointEscalationGroupId, timesMax, mPointId, value, deleteFlg)
MASTER_TABLE(CostPointEscalation)

struct PointMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t max = 0;
    int64_t pointType = 0;
    int64_t lawType = 0;
    std::string symbolName;
    std::string unitName;
    std::string tradeTypeName;
    int64_t mPointCategoryId = 0;
    int64_t mPointExpiryId = 0;
    int64_t visibleType = 0;
    bool deleteFlg = false;
};
// A member that is added, renamed or removed above has to be changed in this list too.
RECORD(PointMasterValueObject, id, name, max, pointType, lawType, symbolName, unitName, tradeTypeName, mPointCategoryId,
       mPointExpiryId, visibleType, deleteFlg)
MASTER_TABLE(Point)

struct PointCategoryMasterValueObject {
    int64_t id = 0;
    std::string name;
    bool visibleFlg = false;
    int64_t mServerId = 0;
    bool deleteFlg = false;
    // Both dates of a category are plain text, unlike the ServerDate members of other rows. They
    // have to be parsed before they can be compared with a time.
    std::string releaseDatetime;
    std::string closedDatetime;
};
RECORD(PointCategoryMasterValueObject, id, name, visibleFlg, mServerId, deleteFlg, releaseDatetime, closedDatetime)
MASTER_TABLE(PointCategory)

struct PointCharaMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t mPointId = 0;
    int64_t valueToBuy = 0;
    int64_t valueToSale = 0;
    bool deleteFlg = false;
};
RECORD(PointCharaMasterValueObject, id, mCharaId, mPointId, valueToBuy, valueToSale, deleteFlg)
MASTER_TABLE(PointChara)

struct PointDescriptionMasterValueObject {
    int64_t id = 0;
    int64_t mPointId = 0;
    std::string description;
    bool deleteFlg = false;
};
RECORD(PointDescriptionMasterValueObject, id, mPointId, description, deleteFlg)
MASTER_TABLE(PointDescription)

struct PointExpiryMasterValueObject {
    int64_t id = 0;
    int64_t expiryType = 0;
    // A row has room for a number of days and for a fixed date at once. The struct doesn't check
    // that they fit `expiryType`.
    int64_t expiryDays = 0;
    ServerDate expiryDate;
    std::string giftBoxMessage;
    int64_t itemPreviewType = 0;
    bool deleteFlg = false;
};
RECORD(PointExpiryMasterValueObject, id, expiryType, expiryDays, expiryDate, giftBoxMessage, itemPreviewType, deleteFlg)
MASTER_TABLE(PointExpiry)

struct PointLotteryMasterValueObject {
    int64_t id = 0;
    int64_t mPointId = 0;
    bool deleteFlg = false;
};
RECORD(PointLotteryMasterValueObject, id, mPointId, deleteFlg)
MASTER_TABLE(PointLottery)

struct PointRankingSettingRealTimeMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mPointId = 0;
    ServerDate startAt;
    ServerDate endAt;
    // This is text in spite of its ending, while `deleteFlg` is a bool, so it can't be used as a
    // condition directly.
    std::string enabledTypeFlg;
    int64_t parentAdminTagId = 0;
    bool deleteFlg = false;
};
RECORD(PointRankingSettingRealTimeMasterValueObject, id, name, mPointId, startAt, endAt, enabledTypeFlg,
       parentAdminTagId, deleteFlg)
MASTER_TABLE(PointRankingSettingRealTime)

}  // namespace engine_core::master_data
