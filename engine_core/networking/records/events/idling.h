/*
 * Keeps the time of the last idling run and the details of its prizes. The quick run has a count
 * and time of its own in IdlingDetailQuickPrimaryStatus, so its lastExecutedAt is separate from
 * the one in IdlingIdlingStatus.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct IdlingIdlingStatus {
    ServerDate lastExecutedAt;
};
RECORD(IdlingIdlingStatus, lastExecutedAt)

struct IdlingDetailQuickPrimaryStatus {
    int64_t executedCount = 0;
    ServerDate lastExecutedAt;
};
RECORD(IdlingDetailQuickPrimaryStatus, executedCount, lastExecutedAt)

struct IdlingDetailDetail {
    int64_t elapsedSeconds = 0;
    List<PrizeJsonWrap> prizeListOneMinutes;
    List<PrizeJsonWrap> prizeFixedList;
    List<PrizeJsonWrap> prizeLotteryList;
    IdlingDetailQuickPrimaryStatus quickPrimaryStatus;
};
RECORD(IdlingDetailDetail, elapsedSeconds, prizeListOneMinutes, prizeFixedList, prizeLotteryList, quickPrimaryStatus)

}  // namespace engine_core::networking
