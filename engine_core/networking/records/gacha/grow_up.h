/*
 * Holds the user's side of a grow-up lottery: pending prizes, the current rush level with its
 * expiry, and the options for a draw. The records are independent and none contains another.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct GachaGrowUpPending {
    int64_t id = 0;
    int64_t index = 0;
    // One prize, although other records use the PrizeJsonWrap type in lists.
    PrizeJsonWrap prizeJson;
};
RECORD(GachaGrowUpPending, id, index, prizeJson)

struct GachaGrowUpUserInfo {
    int64_t mGachaGrowUpId = 0;
    int64_t rushLevel = 0;
    ServerDate rushExpireAt;
};
RECORD(GachaGrowUpUserInfo, mGachaGrowUpId, rushLevel, rushExpireAt)

struct GachaGrowUpUserOption {
    int64_t mGachaGrowUpExecutionId = 0;
    // A list of lists, with each inner list inside a wrapper record.
    List<WrapperIntList> filterList;
    List<WrapperIntList> groupNumberActiveStateList;
    int64_t bulkCount = 0;
};
RECORD(GachaGrowUpUserOption, mGachaGrowUpExecutionId, filterList, groupNumberActiveStateList, bulkCount)

}  // namespace engine_core::networking
