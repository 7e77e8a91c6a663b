/*
 * Describes which points can stand in for others, what is offered in point exchanges, and which
 * bonuses apply when points are gained. An exchange belongs to a category by id. The rows keep
 * dates in two forms: alternatives use ServerDate, while exchanges and their categories keep text.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct PointAlternativeMasterValueObject {
    int64_t id = 0;
    int64_t mPointId = 0;
    int64_t mPointIdAlternative = 0;
    // Decides where the alternative applies. The default of 0 doesn't count for lotteries.
    int64_t useType = 0;
    List<int64_t> targetIdList;
    int64_t priority = 0;
    ServerDate startAt;
    ServerDate endAt;
    bool deleteFlg = false;

    // True for 1 and 999, false for all other values. It looks at the use alone, so the caller
    // still has to check the dates and targetIdList before accepting the alternative.
    bool IsForLotteries() const {
        constexpr int64_t Lotteries = 1, Everything = 999;
        return useType == Lotteries || useType == Everything;
    }
};
RECORD(PointAlternativeMasterValueObject, id, mPointId, mPointIdAlternative, useType, targetIdList, priority, startAt,
       endAt, deleteFlg)
MASTER_TABLE(PointAlternative)

struct PointExchangeMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    int64_t mPointId = 0;
    std::string description;
    int64_t mPointExchangeCategoryId = 0;
    bool deleteFlg = false;
    // The same two text fields as in the shop rows, so they can be passed to IsOnSale as they are.
    std::string releaseDatetime;
    std::string closedDatetime;
};
RECORD(PointExchangeMasterValueObject, id, adminName, name, mPointId, description, mPointExchangeCategoryId, deleteFlg,
       releaseDatetime, closedDatetime)
MASTER_TABLE(PointExchange)

struct PointExchangeCategoryMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    bool deleteFlg = false;
    // The category has dates apart from those of its exchanges, and neither pair takes the other
    // into account.
    std::string releaseDatetime;
    std::string closedDatetime;
};
RECORD(PointExchangeCategoryMasterValueObject, id, adminName, name, deleteFlg, releaseDatetime, closedDatetime)
MASTER_TABLE(PointExchangeCategory)

struct PointGetBonusMasterValueObject {
    int64_t id = 0;
    int64_t adminTagId = 0;
    int64_t mPointId = 0;
    // Rows can differ by route for the same tag and point, so a search by those two ids alone may
    // find more than one.
    int64_t route = 0;
    int64_t rate = 0;
    bool deleteFlg = false;
};
RECORD(PointGetBonusMasterValueObject, id, adminTagId, mPointId, route, rate, deleteFlg)
MASTER_TABLE(PointGetBonus)

}  // namespace engine_core::master_data
