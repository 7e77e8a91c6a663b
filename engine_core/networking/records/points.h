/*
 * Records for point amounts, tied to their kind by mPointId. The plain amount has no date, so an
 * amount that expires has a record of its own.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct NativeApiPoint {
    int64_t mPointId = 0;
    int64_t value = 0;
};
RECORD(NativeApiPoint, mPointId, value)

struct NativeApiPointExpiry {
    int64_t mPointId = 0;
    ServerDate expireAt;
    int64_t value = 0;
};
RECORD(NativeApiPointExpiry, mPointId, expireAt, value)

struct NativeApiPointHistory {
    int64_t mPointId = 0;
    int64_t value = 0;
    std::string fluctuationRoute;
    // Direction is a separate flag; nothing here fixes the sign of value to match it.
    bool isIncome = false;
    ServerDate createdAt;
};
RECORD(NativeApiPointHistory, mPointId, value, fluctuationRoute, isIncome, createdAt)

}  // namespace engine_core::networking
