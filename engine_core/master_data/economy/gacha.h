/*
 * Describes how often a gacha result can be drawn again, what that costs, and which prize packs
 * belong to a gacha setting. A retry takes two questions with the same count of past tries:
 * CanTryAfter tells whether it is allowed, PriceAfter what it costs. They are independent, so a
 * null price doesn't mean that a try is left.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct GachaRetryMasterValueObject {
    int64_t id = 0;
    bool canDuplicate = false;
    // The default of 0 allows no retry at all.
    int64_t retryLimit = 0;
    bool deleteFlg = false;

    static constexpr int64_t Endless = -1;
    // The count is of tries already made. With a limit of 3, counts 0 to 2 allow another and 3
    // doesn't. Endless is tested first, because no count from zero up is below -1.
    bool CanTryAfter(int64_t triedCount) const { return retryLimit == Endless || triedCount < retryLimit; }
};
RECORD(GachaRetryMasterValueObject, id, canDuplicate, retryLimit, deleteFlg)
MASTER_TABLE(GachaRetry)

struct GachaRetryPriceMasterValueObject {
    int64_t id = 0;
    int64_t mGachaRetryId = 0;
    // Compared for equality with the number of past tries, so the price of the first retry is in
    // the row with 0.
    int64_t invokeCount = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    bool deleteFlg = false;
    std::string adjustAdminPrice;
};
RECORD(GachaRetryPriceMasterValueObject, id, mGachaRetryId, invokeCount, mPointId, value, deleteFlg, adjustAdminPrice)
MASTER_TABLE_WITH(GachaRetryPrice) {
    // The price of another try after this many. Null if it is free.
    Ref<const GachaRetryPriceMasterObject> PriceAfter(int64_t retryMId, int64_t triedCount) const;
};

// Joins settings and prize packs by a pair of ids, so a setting can have several packs and a pack
// can be in several settings.
struct GachaSettingCommonPrizePackMasterValueObject {
    int64_t id = 0;
    int64_t mGachaSettingId = 0;
    int64_t mCommonPrizePackId = 0;
    bool deleteFlg = false;
};
RECORD(GachaSettingCommonPrizePackMasterValueObject, id, mGachaSettingId, mCommonPrizePackId, deleteFlg)
MASTER_TABLE(GachaSettingCommonPrizePack)

}  // namespace engine_core::master_data
