#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct QuickAssistDailyLimit {
    int64_t mQuickAssistGroupId = 0;
    int64_t date = 0;
    int64_t count = 0;
};
RECORD(QuickAssistDailyLimit, mQuickAssistGroupId, date, count)

struct QuickAssistMyRequest {
    int64_t mQuickAssistId = 0;
    int64_t targetId = 0;
    ServerDate endAt;
};
RECORD(QuickAssistMyRequest, mQuickAssistId, targetId, endAt)

struct QuickAssistTarget {
    int64_t id = 0;
    int64_t uMasterId = 0;
    int64_t mQuickAssistId = 0;
    List<int64_t> uMasterIdListExecuted;
    ServerDate endAt;
};
RECORD(QuickAssistTarget, id, uMasterId, mQuickAssistId, uMasterIdListExecuted, endAt)

}  // namespace engine_core::networking
